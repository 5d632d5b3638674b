// The moment behind the loading bar in which all tables are read.
#include <benchmark/benchmark.h>

#include "engine/io/Files.h"
#include "engine/io/Xml.h"
#include "game/manager/DataManager.h"

static void ReadAllTables(benchmark::State& state) {
    const engine::Folder built("build", engine::Folder::Access::Read);
    for (auto _ : state)
        game::DataManager::initialize([&](std::string_view name) {
            const auto bytes = built.read("assets/dataXML/" + std::string(name) + ".xml");
            return engine::XmlDocument::parse(bytes.value_or(engine::Bytes()), name);
        });
}
BENCHMARK(ReadAllTables)->Unit(benchmark::kMillisecond);
