// A player's way from the start of the program to the city, and what it costs to stay there.
#include <SDL.h>

#include <chrono>
#include <ctime>
#include <filesystem>
#include <fstream>
#include <thread>

#include "bench/Compare.h"
#include "engine/Program.h"
#include "engine/core/Log.h"
#include "engine/io/Files.h"
#include "game/index.h"
#include "game/manager/BuildSettings.h"
#include "game/manager/ModuleManager.h"
#include "game/records/chat/ChatContentData.h"
#include "kit/Button.h"
#include "kit/List.h"
#include "kit/PopUps.h"
#include "kit/TextInput.h"
#include "localserver/Server.h"
#include "localserver/battle/Battle.h"

using namespace game;

namespace {

constexpr double FRAME = 1.0 / 60;
constexpr int WIDTH = 960, HEIGHT = 640;
/// Before the logo, while it comes, stands and goes, and until the channel is asked for the player.
constexpr double SPLASH = 0.7 + 20 * FRAME + 1.2 + 20 * FRAME + 1;
constexpr double LOGIN_LIMIT = 0.5, MEGABYTE_LIMIT = 200, IDLE_LIMIT = 0.05, TRADE_LIMIT = 0.1;
constexpr double IDLE_SECONDS = 5;

double now() {
    using namespace std::chrono;
    return duration<double>(steady_clock::now().time_since_epoch()).count();
}

double workOf(clockid_t clock) {
    timespec time;
    clock_gettime(clock, &time);
    return double(time.tv_sec) + double(time.tv_nsec) * 1e-9;
}

/// What the process holds in memory; the code that it maps is the system's. Without a GPU its textures lie
/// there, too.
double megabytes() {
    std::ifstream status("/proc/self/status");
    for (std::string word; status >> word;)
        if (double kilobytes = 0; word == "RssAnon:" && status >> kilobytes)
            return kilobytes / 1024;
    return 0;
}

class Player {
public:
    Player() {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        SDL_SetHint(SDL_HINT_AUDIODRIVER, "dummy");
        engine::setLogOutput([](std::string_view) {});
        const auto folder = std::filesystem::temp_directory_path() / "measured";
        std::filesystem::remove_all(folder);
        Folder::cache() = Folder(folder.string(), Folder::Access::Write);
        server = make<localserver::Server>();
        server->switches.seasoned = true;
        const std::string web = std::to_string(server->web.port());
        for (const char* host : {"listHost", "webHost"})
            BuildSettings::set(host, "127.0.0.1:" + web);
        BuildSettings::set("payPort", web);
    }

    /// Seconds until there is somewhere to sign in, beside what the splash waits for.
    double start() {
        const double begun = now();
        program = make<Program>("measure", WIDTH, HEIGHT);
        program->stage().add(make<game::index>(*program, WIDTH, HEIGHT));
        await("sdkInput");
        return now() - begun - SPLASH;
    }

    void enterCity() {
        find<kit::TextInput>("sdkInput")->setText("measured");
        find<kit::Button>("sdkButton0")->dispatch("triggered");
        await("serverList");
        const auto* servers = find<kit::List>("serverList");
        until([&] { return servers->cellAt(0); });
        servers->cellAt(0)->setSelected(true);
        await("join");
        find<kit::Button>("join")->dispatch("triggered");
        until([] { return ModuleManager::getModuleByName("scene"); });
        stay(2);
        // Behind the welcome notice the city would rest.
        kit::PopUps::hideAll();
        stay(1);
    }

    int drawn = 0;
    /// What the game's thread spent on the dearest frame since this was set to 0.
    double longest = 0;

    localserver::Player& self() { return *server->players.of("measured"); }
    /// As the chat takes it.
    void wish(const std::string& words) {
        ModuleManager::tell("chat", "talking",
                            Value::object({{"msg", words}, {"channelID", ChatChannel::WORLD}}));
    }

    void stay(double seconds) {
        const double end = now() + seconds;
        until([&] { return now() >= end; });
    }

private:
    template <class T>
    T* find(std::string_view name) {
        return program->stage().find<T>(name);
    }
    void await(std::string_view name) {
        until([&] { return program->stage().find(name); });
    }

    // As the program's own loop does it.
    template <class Condition>
    void until(Condition isSo) {
        const double patience = now() + 60;
        while (!isSo()) {
            if (now() > patience)
                throw std::runtime_error("the way to the city is blocked");
            const double begun = now();
            const double spent = workOf(CLOCK_THREAD_CPUTIME_ID);
            program->turn(std::min(begun - last, 0.25));
            last = begun;
            drawn += program->draw();
            longest = std::max(longest, workOf(CLOCK_THREAD_CPUTIME_ID) - spent);
            std::this_thread::sleep_for(
                std::chrono::duration<double>(std::max(0.0, FRAME - (now() - begun))));
        }
    }

    Ref<localserver::Server> server;
    Ref<Program> program;
    double last = now();
};

/// Against a tenth of one core, of the game's own thread and with what the software driver paints for it.
void measureStay(benchmark::State& state, Player& player, const std::string& name) {
    player.stay(1);
    const double own = workOf(CLOCK_THREAD_CPUTIME_ID), all = workOf(CLOCK_PROCESS_CPUTIME_ID);
    player.stay(IDLE_SECONDS);
    state.counters[name + "_of_limit"] = (workOf(CLOCK_THREAD_CPUTIME_ID) - own) / IDLE_SECONDS / TRADE_LIMIT;
    state.counters[name + "_with_drawing"] =
        (workOf(CLOCK_PROCESS_CPUTIME_ID) - all) / IDLE_SECONDS / TRADE_LIMIT;
}

// Each trade's window in full life.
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

// The dearest frame while each window opens, the first time and again when its pictures have gone meanwhile.
void openWindows(benchmark::State& state) {
    Player player;
    const auto measure = [&](const std::string& name, const auto& open, double seconds) {
        player.longest = 0;
        open();
        player.stay(seconds);
        state.counters[name] = player.longest / FRAME;
    };
    for (auto _ : state) {
        state.SetIterationTime(player.start());
        player.enterCity();
        for (const char* window : {"role", "map", "shop", "copy"})
            for (const char* time : {"", "_again"}) {
                measure(
                    std::string(window) + time, [&] { ModuleManager::openByName(window); }, 1);
                ModuleManager::closeAllModule();
                player.stay(3);
            }
        measure(
            "battle", [&] { player.wish("/battle 162001"); }, 8);
    }
}

// The campaign's map and a victory that nobody has left yet, with an invitation waiting.
void waitOnTheCampaign(benchmark::State& state) {
    Player player;
    for (auto _ : state) {
        state.SetIterationTime(player.start());
        player.enterCity();
        player.wish("/invite 170002");
        ModuleManager::openByName("map");
        player.stay(1);
        measureStay(state, player, "map");
        player.wish("/battle 162001");
        player.stay(8);
        if (localserver::Battle* battle = localserver::Battle::of(player.self()))
            battle->decide(1);
        player.stay(6);
        measureStay(state, player, "victory");
    }
}

void visitCity(benchmark::State& state) {
    Player player;
    for (auto _ : state) {
        const double untilLogin = player.start();
        player.enterCity();
        const double memory = megabytes();
        const double own = workOf(CLOCK_THREAD_CPUTIME_ID), all = workOf(CLOCK_PROCESS_CPUTIME_ID);
        player.drawn = 0;
        player.stay(IDLE_SECONDS);
        const double ownShare = (workOf(CLOCK_THREAD_CPUTIME_ID) - own) / IDLE_SECONDS;
        const double allShare = (workOf(CLOCK_PROCESS_CPUTIME_ID) - all) / IDLE_SECONDS;
        state.SetIterationTime(untilLogin);
        state.counters["login_of_limit"] = untilLogin / LOGIN_LIMIT;
        state.counters["memory_of_limit"] = memory / MEGABYTE_LIMIT;
        state.counters["idle_of_limit"] = ownShare / IDLE_LIMIT;
        state.counters["drawings_a_second"] = player.drawn / IDLE_SECONDS;
        state.counters["idle_with_drawing"] = allShare / IDLE_LIMIT;
        visitTrades(state, player);
    }
}

}  // namespace

BENCHMARK(visitCity)
    ->Name("from the start to the idle city, each against its limit")
    ->Iterations(1)
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime();
BENCHMARK(openWindows)
    ->Name("the dearest frame while a window opens, in frames (under 2)")
    ->Iterations(1)
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime();
BENCHMARK(waitOnTheCampaign)
    ->Name("waiting on the campaign's map and after a victory, each against its limit")
    ->Iterations(1)
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime();
