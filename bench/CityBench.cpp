// Measures the time until the player can sign in, and what the game needs while the player does nothing in
// the city and in some windows.
#include "bench/Player.h"
#include "game/manager/ModuleManager.h"
#include "kit/PopUps.h"

using namespace game;

namespace {

constexpr double LOGIN_LIMIT = 0.5, IDLE_LIMIT = 0.05;
constexpr double IDLE_SECONDS = 5;

void measureStay(benchmark::State& state, Player& player, const std::string& name) {
    player.stay(1);
    player.drawn = 0;
    const Player::Rest rest = player.rest(IDLE_SECONDS);
    state.counters[name + "_drawings"] = player.drawn / IDLE_SECONDS;
    state.counters[name + "_of_limit"] = rest.own;
    state.counters[name + "_with_drawing"] = rest.withDrawing;
}

// Measures the window of each trade while much is happening in it.
void visitTrades(benchmark::State& state, Player& player) {
    const auto begin = [&](const char* feature, const char* service, int times) {
        Model* model = ModuleManager::openByName(feature)->model();
        for (; times > 0; --times) {
            player.stay(0.2);
            model->request(service, {{"fid", 3001}});
        }
    };
    begin("Fish", "buyFish", 10);
    measureStay(state, player, "aquarium");
    begin("trade", "BEGIN_TRADE", 3);
    measureStay(state, player, "caravan");
    begin("astrology", "DIVINE_DEAL", 5);
    measureStay(state, player, "divination");
    ModuleManager::tell("activities", "showActivity", 22);
    ModuleManager::openByName("activities");
    measureStay(state, player, "mine");
}

// Measures the campaign's map, and then the result of a battle that the player has won but not left. An
// invitation is shown at the same time.
void waitOnTheCampaign(benchmark::State& state) {
    Player player;
    for (auto _ : state) {
        state.SetIterationTime(player.start());
        player.enterCity();
        player.wish("/invite 170002");
        const View* map = ModuleManager::openByName("map")->view();
        player.stay(1);
        // The chapter's story would cover the map. So close everything above the map.
        while (kit::PopUps::all().back().get() != map)
            kit::PopUps::hide(kit::PopUps::all().back().get());
        measureStay(state, player, "map");
        player.wish("/battle 162001");
        player.wish("/end 1");
        player.stay(25);
        measureStay(state, player, "victory");
    }
}

void visitCity(benchmark::State& state) {
    Player player;
    for (auto _ : state) {
        const double untilLogin = player.start();
        player.enterCity();
        const double memory = megabytes(), own = ownWork(), all = allWork();
        player.drawn = 0;
        player.stay(IDLE_SECONDS);
        state.SetIterationTime(untilLogin);
        state.counters["login_of_limit"] = untilLogin / LOGIN_LIMIT;
        state.counters["memory_of_limit"] = memory / MEGABYTE_LIMIT;
        state.counters["idle_of_limit"] = (ownWork() - own) / IDLE_SECONDS / IDLE_LIMIT;
        state.counters["drawings_a_second"] = player.drawn / IDLE_SECONDS;
        state.counters["idle_with_drawing"] = (allWork() - all) / IDLE_SECONDS / IDLE_LIMIT;
        visitTrades(state, player);
    }
}

}  // namespace

BENCHMARK(visitCity)
    ->Name("from the start to the idle city, each against its limit")
    ->Iterations(1)
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime();
BENCHMARK(waitOnTheCampaign)
    ->Name("waiting on the campaign's map and after a victory, each against its limit")
    ->Iterations(1)
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime();
