// Opens all windows of the game, one after the other, and measures their time and memory.
#include "bench/Player.h"
#include "game/controls/EventPage.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/activities/ActivitiesView.h"
#include "game/modules/activities/Pages.h"
#include "kit/PopUps.h"

using namespace game;

namespace {

constexpr std::size_t MOST_NAMED = 12;
constexpr int ROUNDS = 5;

using Costs = std::map<std::string, double>;

/// Reports the windows with the highest costs.
void report(benchmark::State& state, const Costs& costs) {
    std::vector<std::pair<double, std::string>> order;
    for (const auto& [name, cost] : costs)
        order.emplace_back(cost, name);
    std::ranges::sort(order, std::greater());
    order.resize(std::min(order.size(), MOST_NAMED));
    for (const auto& [cost, name] : order)
        state.counters[name] = cost;
}

/// Opens a page of the activities window. Returns false if the page is not listed there.
bool turnTo(const std::string& page, Player& player) {
    auto* activities = ModuleManager::registerModule("activities")->view<activities::ActivitiesView>();
    if (!activities->isOnStage()) {
        ModuleManager::openByView(activities, false);
        player.stay(0.3);
    }
    List& strip = *activities->listNavition;
    for (int place = 0; place < strip.dataProvider()->size(); ++place)
        if (strip.dataProvider()->at<activities::ActivityEntry>(place)->module == page) {
            player.longest = 0;
            strip.setSelectedIndex(place);
            return true;
        }
    return false;
}

/// Returns the names of all windows that can be opened in the city. If the environment variable WINDOW
/// contains a name, returns only this one.
std::vector<std::string> windows() {
    if (const char* one = std::getenv("WINDOW"))
        return {one};
    std::vector<std::string> names = ModuleManager::offered();
    // These windows are shown only before the player is in the city.
    for (const char* name : {"login", "createCharacter", "downloadRes"})
        std::erase(names, name);
    return names;
}

bool open(const std::string& name, Player& player) {
    View* view = ModuleManager::registerModule(name)->view();
    if (dynamic_cast<EventPage*>(view))
        return turnTo(name, player);
    if (!view || view->slot() == View::Slot::None)
        return false;
    ModuleManager::openByView(view, false);
    return true;
}

void close() {
    ModuleManager::closeAllModule();
    kit::PopUps::hideAll();
}

/// Closes everything that covers a window, such as the chapter's story above the map.
void uncover(const View* window) {
    if (!kit::PopUps::isShown(window))
        return;
    while (kit::PopUps::all().back().get() != window)
        kit::PopUps::hide(kit::PopUps::all().back().get());
}

/// Opens all windows, one after the other, and calls `measure` while each of them is open.
template <class Function>
void walk(Player& player, double seconds, Function look) {
    for (const std::string& name : windows()) {
        player.longest = 0;
        if (!open(name, player))
            continue;
        player.stay(seconds);
        look(name);
        close();
        player.stay(0.1);
    }
}

void openWindows(benchmark::State& state) {
    Player player;
    for (auto _ : state) {
        state.SetIterationTime(player.start());
        player.enterCity();
        Costs costs;
        walk(player, 0.5, [&](const std::string& name) { costs[name] = player.longest / FRAME; });
        // Other programs can make a single frame slow. So open each window two more times, and report the
        // lower result.
        Costs again;
        for (int i = 0; i < 2; ++i)
            walk(player, 0.5, [&](const std::string& name) {
                double& least = again.try_emplace(name + "_again", player.longest / FRAME).first->second;
                least = std::min(least, player.longest / FRAME);
            });
        costs.merge(again);
        player.longest = 0;
        player.wish("/battle 162001");
        player.stay(8);
        costs["battle"] = player.longest / FRAME;
        report(state, costs);
    }
}

void rememberWindows(benchmark::State& state) {
    Player player;
    for (auto _ : state) {
        state.SetIterationTime(player.start());
        player.enterCity();
        state.counters["before"] = megabytes() / MEGABYTE_LIMIT;
        for (int round = 1; round <= ROUNDS; ++round) {
            walk(player, 0.2, [](const std::string&) {});
            player.stay(4);
            state.counters["round" + std::to_string(round)] = megabytes() / MEGABYTE_LIMIT;
        }
    }
}

void restInWindows(benchmark::State& state) {
    Player player;
    for (auto _ : state) {
        state.SetIterationTime(player.start());
        player.enterCity();
        Costs costs;
        walk(player, 1.5, [&](const std::string& name) {
            uncover(ModuleManager::registerModule(name)->view());
            player.stay(0.5);
            costs[name] = player.rest(1.5).withDrawing;
        });
        report(state, costs);
    }
}

}  // namespace

BENCHMARK(openWindows)
    ->Name("the dearest frame while a window opens, in frames (under 2)")
    ->Iterations(1)
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime();
BENCHMARK(rememberWindows)
    ->Name("memory in the city after all windows were open, against its limit")
    ->Iterations(1)
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime();
BENCHMARK(restInWindows)
    ->Name("a window at rest, drawing included, against a tenth of a core")
    ->Iterations(1)
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime();
