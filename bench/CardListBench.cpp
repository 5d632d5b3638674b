// Measures scrolling through a thousand cards, as in the card manual. Of all lists in the game, this one
// takes most time to draw.
#include <benchmark/benchmark.h>

#include "bench/LoadedGame.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/manager/DataManager.h"

using namespace game;

namespace {

constexpr double FRAME_SECONDS = 1.0 / 60;

void scrollCards(benchmark::State& state) {
    const auto program = startLoadedGame();
    const auto cards = make<ListCollection>();
    for (const auto& [id, card] : DataManager::cardMap)
        if (cards->size() < 1000)
            cards->append(card);
    const auto list =
        program->stage().add(make<List>(cells<BaseCardItemRenderer>(), TiledRows{.gap = 5}), 0, 0, 960, 640);
    list->setDataProvider(cards);

    double step = 30;
    for (auto _ : state) {
        if (list->scrollY() + step < 0 || list->scrollY() + step > list->maxScrollY())
            step = -step;
        list->scrollTo(0, list->scrollY() + step);
        program->runOnce(FRAME_SECONDS);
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
    ->MeasureProcessCPUTime()
    ->UseRealTime();
