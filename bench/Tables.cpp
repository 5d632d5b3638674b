// Measures how long the game needs to read all tables while it shows the loading bar.
#include <benchmark/benchmark.h>

#include "bench/LoadedGame.h"

namespace {

void readAllTables(benchmark::State& state) {
    for (auto _ : state)
        readTables();
}

}  // namespace

BENCHMARK(readAllTables)->Name("read all tables")->Unit(benchmark::kMillisecond);
