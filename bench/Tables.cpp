// The moment behind the loading bar in which all tables are read.
#include <benchmark/benchmark.h>

#include "bench/LoadedGame.h"

namespace {

void readAllTables(benchmark::State& state) {
    for (auto _ : state)
        readTables();
}

}  // namespace

BENCHMARK(readAllTables)->Name("read all tables")->Unit(benchmark::kMillisecond);
