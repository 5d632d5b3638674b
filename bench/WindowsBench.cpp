// Opens all windows of the game, one after the other, and measures their time and memory.
#include <algorithm>
#include <cstdlib>

#include "bench/Player.h"
#include "game/controls/ActivityPage.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/activities/ActivitiesView.h"
#include "game/modules/activities/Pages.h"
#include "kit/PopUps.h"

using namespace game;

namespace {

constexpr std::size_t MAX_REPORTED_WINDOWS = 12;
constexpr int ROUNDS = 5;

using Costs = std::map<std::string, double>;

/// Reports the windows with the highest costs.
void reportHighest(benchmark::State& state, const Costs& costs) {
    std::vector<std::pair<double, std::string>> order;
    for (const auto& [name, cost] : costs)
        order.emplace_back(cost, name);
    std::ranges::sort(order, std::greater());
    order.resize(std::min(order.size(), MAX_REPORTED_WINDOWS));
    for (const auto& [cost, name] : order)
        state.counters[name] = cost;
}

/// Opens a page of the activities window. Returns false if the page is not listed there.
bool openPage(const std::string& page, Player& player) {
    auto* activities = ModuleManager::registerModule("activities")->view<activities::ActivitiesView>();
    if (!activities->isOnStage()) {
        ModuleManager::openByView(activities, false);
        player.playFor(0.3);
    }
    List& pageList = *activities->listNavition;
    for (int index = 0; index < pageList.dataProvider()->size(); ++index)
        if (pageList.dataProvider()->at<activities::ActivityEntry>(index)->module == page) {
            player.slowestFrameSeconds = 0;
            pageList.setSelectedIndex(index);
            return true;
        }
    return false;
}

/// Returns the names of all features that may have a window in the city. If the environment variable WINDOW
/// contains a name, returns only this one.
std::vector<std::string> windowNames() {
    if (const char* name = std::getenv("WINDOW"))
        return {name};
    std::vector<std::string> names = ModuleManager::availableModules();
    // These windows are shown only before the player is in the city.
    for (const char* name : {"login", "createCharacter", "downloadRes"})
        std::erase(names, name);
    return names;
}

bool openWindow(const std::string& name, Player& player) {
    View* view = ModuleManager::registerModule(name)->view();
    if (dynamic_cast<ActivityPage*>(view))
        return openPage(name, player);
    if (!view || view->windowKind() == View::WindowKind::None)
        return false;
    ModuleManager::openByView(view, false);
    return true;
}

void closeWindows() {
    ModuleManager::closeAllModule();
    kit::PopUps::hideAll();
}

/// Closes everything that covers a window, such as the chapter's story above the map.
void uncoverWindow(const View* window) {
    if (!kit::PopUps::isShown(window))
        return;
    while (kit::PopUps::all().back().get() != window)
        kit::PopUps::hide(kit::PopUps::all().back().get());
}

/// Opens all windows, one after the other, and calls `measure` while each of them is open.
template <class Function>
void forEachWindow(Player& player, double seconds, Function measure) {
    for (const std::string& name : windowNames()) {
        player.slowestFrameSeconds = 0;
        if (!openWindow(name, player))
            continue;
        player.playFor(seconds);
        measure(name);
        closeWindows();
        player.playFor(0.1);
    }
}

void measureSlowestFrames(benchmark::State& state) {
    Player player;
    for (auto _ : state) {
        state.SetIterationTime(player.start());
        player.enterCity();
        Costs costs;
        forEachWindow(player, 0.5, [&](const std::string& name) {
            costs[name] = player.slowestFrameSeconds / FRAME_SECONDS;
        });
        // Other programs can make a single frame slow. So open each window two more times. The lower of these
        // two results gets the name of the window with "_again".
        Costs repeatedCosts;
        for (int i = 0; i < 2; ++i)
            forEachWindow(player, 0.5, [&](const std::string& name) {
                double& lowest =
                    repeatedCosts.try_emplace(name + "_again", player.slowestFrameSeconds / FRAME_SECONDS)
                        .first->second;
                lowest = std::min(lowest, player.slowestFrameSeconds / FRAME_SECONDS);
            });
        costs.merge(repeatedCosts);
        player.slowestFrameSeconds = 0;
        player.writeToChat("/battle 162001");
        player.playFor(8);
        costs["battle"] = player.slowestFrameSeconds / FRAME_SECONDS;
        reportHighest(state, costs);
    }
}

void measureMemory(benchmark::State& state) {
    Player player;
    for (auto _ : state) {
        state.SetIterationTime(player.start());
        player.enterCity();
        state.counters["before"] = usedMegabytes() / MAX_MEGABYTES;
        for (int round = 1; round <= ROUNDS; ++round) {
            forEachWindow(player, 0.2, [](const std::string&) {});
            player.playFor(4);
            state.counters["round" + std::to_string(round)] = usedMegabytes() / MAX_MEGABYTES;
        }
    }
}

void measureIdleWindows(benchmark::State& state) {
    Player player;
    for (auto _ : state) {
        state.SetIterationTime(player.start());
        player.enterCity();
        Costs costs;
        forEachWindow(player, 1.5, [&](const std::string& name) {
            uncoverWindow(ModuleManager::registerModule(name)->view());
            player.playFor(0.5);
            costs[name] = player.measureIdle(1.5).allThreads;
        });
        reportHighest(state, costs);
    }
}

}  // namespace

BENCHMARK(measureSlowestFrames)
    ->Name("the slowest frame while a window opens, in frames (under 2)")
    ->Iterations(1)
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime();
BENCHMARK(measureMemory)
    ->Name("memory in the city after all windows were open, against its limit")
    ->Iterations(1)
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime();
BENCHMARK(measureIdleWindows)
    ->Name("a window at rest, drawing included, against a tenth of a core")
    ->Iterations(1)
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime();
