// The worst that a player scrolls: the card manual, drawn by the processor alone where there is no GPU.
#include <benchmark/benchmark.h>

#include <cstdlib>
#include <thread>

#include "engine/Program.h"
#include "engine/io/Files.h"
#include "game/controls/BaseCardItemRenderer.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ResourceManager.h"

using namespace game;

namespace {

constexpr double FRAME = 1.0 / 60;

void loadCards(Program& program) {
    ResourceManager& assets = ResourceManager::instance();
    assets.enqueue(Folder::application(), GameConfig::preloadAtlasAtfUrl);
    assets.enqueue(Folder::application(), GameConfig::preloadAtlasXmlUrl);
    bool loaded = false;
    assets.loadQueue(&assets, [&](double ratio) { loaded = ratio == 1; });
    while (!loaded) {
        program.turn(0);
        std::this_thread::yield();
    }
    assets.initializeBitmapFont();
    DataManager::initialize([](std::string_view name) {
        const std::string file = GameConfig::dataXmlUrl + std::string(name) + ".xml";
        return XmlDocument::parse(Folder::application().read(file).value_or(Bytes()), name);
    });
}

void scrollCards(benchmark::State& state) {
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    const auto program = make<Program>("bench", 960, 640);
    program->setStageSize(960, 640);
    loadCards(*program);
    const auto all = make<ListCollection>();
    for (const auto& [id, card] : DataManager::cardMap)
        if (all->size() < 1000)
            all->append(card);
    const auto list =
        program->stage().add(make<List>(cells<BaseCardItemRenderer>(), TiledRows{.gap = 5}), 0, 0, 960, 640);
    list->setDataProvider(all);

    double step = 30;
    for (auto _ : state) {
        if (list->scrollY() + step < 0 || list->scrollY() + step > list->maxScrollY())
            step = -step;
        list->scrollTo(0, list->scrollY() + step);
        program->turn(FRAME);
        program->draw();
    }
    state.counters["frames_a_second"] =
        benchmark::Counter(double(state.iterations()), benchmark::Counter::kIsRate);
    program->dispose();
}

}  // namespace

BENCHMARK(scrollCards)
    ->Name("a frame of a thousand card faces being scrolled")
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime();
