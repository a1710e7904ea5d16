/*
 * Measures how long one world step takes while 1000 objects are moved by tweens, started either
 * through tween managers or as transform components. Both benchmarks start their tweens untimed,
 * then hand over to a shared loop, which also reports the allocations counted by the replaced
 * global `operator new`.
 */
#include "engine/basics/time.h"
#include "engine/objects/world.h"
#include "library/tweens/tween_manager.h"
#include "library/tweens/tweener.h"
#include "library/tweens/tweeners/transform_tweeners.h"

#include <benchmark/benchmark.h>

#include <cstdlib>
#include <new>

using namespace library;

// Counts allocations: there must be none while tweens play.
static int64_t g_Allocations = 0;
[[gnu::noinline]] void* operator new(size_t size) {
    g_Allocations++;
    if (void* made = std::malloc(size)) return made;
    throw std::bad_alloc();
}
[[gnu::noinline]] void operator delete(void* freed) noexcept { std::free(freed); }
[[gnu::noinline]] void operator delete(void* freed, size_t) noexcept { std::free(freed); }

static constexpr int Count = 1000; // objects that move at once

static void Step(benchmark::State& state) {
    World::StepFrame(); // the first steps may still allocate
    int64_t before = g_Allocations;
    for (auto _ : state) {
        // The step is tiny against the tweens' 1000, so that they are still playing after very
        // many iterations.
        Time::Advance(1e-6);
        World::StepFrame();
    }
    // This is the total over all iterations, not a count for each step.
    state.counters["allocations"] = static_cast<double>(g_Allocations - before);
    // The library may call a benchmark function several times, and each call must start without
    // the earlier objects.
    World::Clear();
}

static void StepManagers(benchmark::State& state) {
    for (int i = 0; i < Count; i++) {
        SceneObject& object = World::Create("ball");
        auto tweener = Tweener<>::tweenPosition(&object, {1, 1}, Eases::quadOut, 1000);
        TweenManagerExts::managed(tweener, object, TweenTime::OnUpdate, 0)->play(true);
    }
    Step(state);
}
BENCHMARK(StepManagers)->Unit(benchmark::kMicrosecond);

static void StepComponents(benchmark::State& state) {
    for (int i = 0; i < Count; i++) TweenLocalPosition::Begin(World::Create("ball"), 1000, {1, 1});
    Step(state);
}
BENCHMARK(StepComponents)->Unit(benchmark::kMicrosecond);
