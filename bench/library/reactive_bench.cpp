#include "library/reactive/stream_operators.h"
#include "library/reactive/subject2.h"

#include <benchmark/benchmark.h>

#include <thread>

using namespace library;

// What the same million events cost when three plain functions call each other.
static void PlainFunctions(benchmark::State& state) {
    int64_t sum = 0;
    std::function<void(int)> subscriber = [&sum](int n) { sum += n; };
    std::function<void(int)> filter = [&subscriber](int n) {
        if (n % 4 != 0) subscriber(n);
    };
    std::function<void(int)> map = [&filter](int n) { filter(n * 3); };
    for (auto _ : state)
        for (int i = 0; i < 1'000'000; i++) map(i);
    benchmark::DoNotOptimize(sum);
}
BENCHMARK(PlainFunctions)->Unit(benchmark::kMillisecond);

static void MapFilterSubscribe(benchmark::State& state) {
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
BENCHMARK(MapFilterSubscribe)->Unit(benchmark::kMillisecond);
