/*
 * Runs the engine's registrations before the benchmarks that the command line selects.
 */
#include "engine/basics/registration.h"

#include <benchmark/benchmark.h>

int main(int argc, char** argv) {
    engine::Registration::RunAll();
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
