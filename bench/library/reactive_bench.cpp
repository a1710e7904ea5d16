#include "library/reactive/stream_operators.h"
#include "library/reactive/subject2.h"

#include <benchmark/benchmark.h>

namespace library {

// Pushes a million events through two operators to a subscriber.
static void ThroughMapAndFilter(benchmark::State& state) {
    int64_t sum = 0;
    DisposableTracker tracker;
    Subject2<int> numbers;
    auto tripled = Map(numbers, [](int n) { return n * 3; });
    Subscribe(Filter(tripled, [](int n) { return n % 4 != 0; }), tracker, [&sum](int n) { sum += n; });
    for (auto _ : state)
        for (int i = 0; i < 1'000'000; i++) numbers.Push(i);
    tracker.Dispose();
    benchmark::DoNotOptimize(sum);
}
BENCHMARK(ThroughMapAndFilter)->Unit(benchmark::kMillisecond);

// The baseline: the same three functions, called directly. Streams may cost up to ten times as much.
static void PlainCalls(benchmark::State& state) {
    int64_t sum = 0;
    std::function<int(int)> map = [](int n) { return n * 3; };
    std::function<bool(int)> filter = [](int n) { return n % 4 != 0; };
    std::function<void(int)> subscriber = [&sum](int n) { sum += n; };
    benchmark::DoNotOptimize(map);
    benchmark::DoNotOptimize(filter);
    benchmark::DoNotOptimize(subscriber);
    for (auto _ : state)
        for (int i = 0; i < 1'000'000; i++)
            if (int n = map(i); filter(n)) subscriber(n);
    benchmark::DoNotOptimize(sum);
}
BENCHMARK(PlainCalls)->Unit(benchmark::kMillisecond);

} // namespace library
