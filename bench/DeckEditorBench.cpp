// Measures the deck editor of a player who owns a thousand different cards.
#include <benchmark/benchmark.h>

#include "bench/LoadedGame.h"
#include "game/controls/cards/CardModel.h"
#include "game/controls/decks/CardSetView.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/Modules.h"
#include "game/records/common/SettingData.h"

using namespace game;

namespace {

constexpr double FRAME_SECONDS = 1.0 / 60;

/// Measures the frames of the deck editor. Before each frame, `act` changes something in the editor.
template <class Act>
void measureEditor(benchmark::State& state, Act act) {
    const auto program = startLoadedGame();
    // Undone by removeAllModules() at the end, so that the next benchmark starts without modules.
    makeModulesAvailable();
    CardModel& store = CardModel::instance();
    for (const auto& [id, card] : DataManager::cardMap)
        if (store.cardMap.size() < 1000)
            store.updateCardCallback({{"cid", id}, {"tid", id}, {"num", 2}});
    const auto editor = program->stage().add(make<CardSetView>());
    editor->refilter();
    // The first filtering, layout and drawing happen here, before the measured loop.
    program->runOnce(1);
    program->draw();

    int frame = 0;
    for (auto _ : state) {
        act(*editor, frame++);
        program->runOnce(FRAME_SECONDS);
        program->draw();
    }
    editor->dispose();
    ModuleManager::removeAllModules();
    program->dispose();
}

void scrollPages(benchmark::State& state) {
    measureEditor(state, [](CardSetView& editor, int frame) {
        // Fifteen frames of 1/60 second are the 0.25 seconds that one scroll takes, so the next
        // scroll starts when the last one ends and the list keeps moving. After the last page, the
        // modulo leads back to page 0.
        if (frame % 15 == 0)
            editor.pickCardList->scrollToPage(frame / 15 % editor.pickCardList->pageCount(), 0.25);
    });
}

void filterAndSort(benchmark::State& state) {
    // The settings are shared by the whole process, so a copy is kept and written back after the
    // measurement.
    const auto oldSettings = DataManager::settingData->clone();
    SettingData& settings = *DataManager::settingData;
    measureEditor(state, [&](CardSetView& editor, int frame) {
        // The first key alternates between 3 and 4, so no frame finds the order that the frame
        // before has left.
        settings.fill({{"sortCard1", 3 + frame % 2},
                       {"sortCard2", 1},
                       {"sortCardStr2", "等级高->低"},
                       {"sortCard3", 1},
                       {"sortCardStr3", "准备值低->高"}});
        editor.refilter();
    });
    settings = *oldSettings;
}

}  // namespace

BENCHMARK(scrollPages)
    ->Name("a frame of the deck editor that scrolls through a thousand cards")
    ->Unit(benchmark::kMillisecond);
BENCHMARK(filterAndSort)
    ->Name("a frame of the deck editor in which a thousand cards are filtered and sorted by three keys")
    ->Unit(benchmark::kMillisecond);
