// Measures the time until the player can sign in, and what the game needs while the player does nothing in
// the city and in some windows.
#include "bench/Player.h"
#include "game/manager/ModuleManager.h"
#include "kit/PopUps.h"

using namespace game;

namespace {

constexpr double MAX_LOGIN_SECONDS = 0.5, MAX_CITY_LOAD = 0.05;
constexpr double IDLE_SECONDS = 5;

void measureIdleScreen(benchmark::State& state, Player& player, const std::string& name) {
    player.playFor(1);
    player.drawnFrames = 0;
    const Player::IdleCost rest = player.measureIdle(IDLE_SECONDS);
    state.counters[name + "_drawings"] = player.drawnFrames / IDLE_SECONDS;
    state.counters[name + "_of_limit"] = rest.gameThread;
    state.counters[name + "_with_drawing"] = rest.allThreads;
}

// Measures the window of each trade while much is happening in it.
void measureTrades(benchmark::State& state, Player& player) {
    const auto startDeals = [&](const char* feature, const char* service, int times) {
        Model* model = ModuleManager::openByName(feature)->model();
        for (; times > 0; --times) {
            player.playFor(0.2);
            model->request(service, {{"fid", 3001}});
        }
    };
    startDeals("Fish", "buyFish", 10);
    measureIdleScreen(state, player, "aquarium");
    startDeals("trade", "BEGIN_TRADE", 3);
    measureIdleScreen(state, player, "caravan");
    startDeals("astrology", "DIVINE_DEAL", 5);
    measureIdleScreen(state, player, "divination");
    ModuleManager::tell("activities", "showActivity", 22);
    ModuleManager::openByName("activities");
    measureIdleScreen(state, player, "mine");
}

// Measures the campaign's map, and then the result of a battle that the player has won but not left. An
// invitation is shown at the same time.
void measureCampaign(benchmark::State& state) {
    Player player;
    for (auto _ : state) {
        state.SetIterationTime(player.start());
        player.enterCity();
        player.writeToChat("/invite 170002");
        const View* map = ModuleManager::openByName("map")->view();
        player.playFor(1);
        // The chapter's story would cover the map. So close everything above the map.
        while (kit::PopUps::all().back().get() != map)
            kit::PopUps::hide(kit::PopUps::all().back().get());
        measureIdleScreen(state, player, "map");
        player.writeToChat("/battle 162001");
        player.writeToChat("/end 1");
        player.playFor(25);
        measureIdleScreen(state, player, "victory");
    }
}

void measureCity(benchmark::State& state) {
    Player player;
    for (auto _ : state) {
        const double untilLogin = player.start();
        player.enterCity();
        const double memory = usedMegabytes(), threadStart = threadSeconds(), processStart = processSeconds();
        player.drawnFrames = 0;
        player.playFor(IDLE_SECONDS);
        state.SetIterationTime(untilLogin);
        state.counters["login_of_limit"] = untilLogin / MAX_LOGIN_SECONDS;
        state.counters["memory_of_limit"] = memory / MAX_MEGABYTES;
        state.counters["idle_of_limit"] = (threadSeconds() - threadStart) / IDLE_SECONDS / MAX_CITY_LOAD;
        state.counters["drawings_a_second"] = player.drawnFrames / IDLE_SECONDS;
        state.counters["idle_with_drawing"] =
            (processSeconds() - processStart) / IDLE_SECONDS / MAX_CITY_LOAD;
        measureTrades(state, player);
    }
}

}  // namespace

BENCHMARK(measureCity)
    ->Name("from the start to the idle city, each against its limit")
    ->Iterations(1)
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime();
BENCHMARK(measureCampaign)
    ->Name("waiting on the campaign's map and after a victory, each against its limit")
    ->Iterations(1)
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime();
