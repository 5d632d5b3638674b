/*
 * Plays the game without a person, against a local server in a child process, and measures what it
 * costs. The constructor starts the server, learns its port through a pipe and points the game's
 * settings to it. After that, start() has to come first, because it makes the program that all
 * other steps use, and enterCity() signs in from the screen that start() has reached. All waiting
 * goes through playUntil(), which runs real frames, so the counters of runFrame() cover every
 * step. The destructor stops the server and removes the temporary cache.
 */
#include "bench/Player.h"

#include <SDL.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <boost/asio/io_context.hpp>
#include <chrono>
#include <csignal>
#include <ctime>
#include <filesystem>
#include <fstream>
#include <thread>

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

using namespace game;

namespace {

constexpr int WIDTH = 960, HEIGHT = 640;
/// The time that the splash screen takes anyway: before the logo, while the logo fades in, stays and fades
/// out, and before the player can sign in.
constexpr double SPLASH_SECONDS = 0.7 + 20 * FRAME_SECONDS + 1.2 + 20 * FRAME_SECONDS + 1;
// The part of a processor core that an open window may use while the player does nothing.
constexpr double MAX_IDLE_LOAD = 0.1;

double secondsOn(clockid_t clock) {
    timespec time;
    clock_gettime(clock, &time);
    return double(time.tv_sec) + double(time.tv_nsec) * 1e-9;
}

/// Runs the local server until the process that started it has ended. First writes the port of its web server
/// to `portPipe`.
[[noreturn]] void serve(int portPipe) {
    // The kernel then kills the server even if the measuring process crashes and never reaches
    // ~Player().
    prctl(PR_SET_PDEATHSIG, SIGKILL);
    const auto server = make<localserver::Server>();
    server->switches.areNewPlayersAdvanced = true;
    server->switches.areAllActivitiesRunning = true;
    const int port = server->web.port();
    // The reader is the same program, so the raw bytes of an int are enough. _exit() skips the
    // exit handlers that fork() has copied from the parent.
    if (write(portPipe, &port, sizeof port) != sizeof port)
        _exit(1);
    while (true) {
        // A context that has run out of work stays stopped, and run_one_for() would return at
        // once. The wait of at most 5 ms lets timers fire even without network traffic.
        TcpClient::context().restart();
        TcpClient::context().run_one_for(std::chrono::milliseconds(5));
        TcpClient::pollAll();
        Timer::fireDue();
    }
}

}  // namespace

double secondsNow() {
    using namespace std::chrono;
    return duration<double>(steady_clock::now().time_since_epoch()).count();
}

double threadSeconds() {
    return secondsOn(CLOCK_THREAD_CPUTIME_ID);
}

double processSeconds() {
    return secondsOn(CLOCK_PROCESS_CPUTIME_ID);
}

double usedMegabytes() {
    std::ifstream status("/proc/self/status");
    // Looks for the word "RssAnon:" and takes the number after it, in kilobytes. This leaves out
    // mapped files and shared memory. Without such an entry the result is 0.
    for (std::string word; status >> word;)
        if (double kilobytes = 0; word == "RssAnon:" && status >> kilobytes)
            return kilobytes / 1024;
    return 0;
}

Player::Player() {
    SDL_SetHint(SDL_HINT_AUDIODRIVER, "dummy");
    engine::setLogOutput([](std::string_view) {});
    // The process number keeps simultaneous runs apart. A folder left by an earlier process with
    // the same number is emptied, so the cache starts with nothing in it.
    const auto folder = std::filesystem::temp_directory_path() / ("measured" + std::to_string(getpid()));
    std::filesystem::remove_all(folder);
    Folder::cache() = Folder(folder.string(), Folder::Access::Write);
    int pipeEnds[2], port = 0;
    // The child inherits the silent log and the cache folder, so both are set before this line.
    if (pipe(pipeEnds) != 0 || (serverProcess = fork()) < 0)
        throw std::runtime_error("no server");
    if (serverProcess == 0)
        serve(pipeEnds[1]);
    // Waits until the server has written its port. The settings below need it before the game
    // starts.
    if (read(pipeEnds[0], &port, sizeof port) != sizeof port)
        throw std::runtime_error("the server has no port");
    for (const char* host : {"listHost", "webHost"})
        BuildSettings::set(host, "127.0.0.1:" + std::to_string(port));
    BuildSettings::set("payPort", std::to_string(port));
}

Player::~Player() {
    kill(serverProcess, SIGKILL);
    // Waits for the server's end, so that it no longer uses the folder removed below. Errors are
    // ignored there because a destructor must not throw.
    waitpid(serverProcess, nullptr, 0);
    std::error_code ignored;
    std::filesystem::remove_all(Folder::cache().path(), ignored);
}

double Player::start() {
    const double startTime = secondsNow();
    program = make<Program>("measure", WIDTH, HEIGHT);
    program->stage().add(make<game::index>(*program, WIDTH, HEIGHT));
    playUntil([&] { return find("sdkInput"); });
    // Only the time beyond the fixed splash screen is returned.
    return secondsNow() - startTime - SPLASH_SECONDS;
}

void Player::enterCity() {
    dynamic_cast<kit::TextInput*>(find("sdkInput"))->setText("measured");
    find("sdkButton0")->dispatch("triggered");
    playUntil([&] { return find("serverList"); });
    const auto* servers = dynamic_cast<kit::List*>(find("serverList"));
    // The list can be there before its first cell, so the cell is awaited separately.
    playUntil([&] { return servers->cellAt(0); });
    servers->cellAt(0)->setSelected(true);
    playUntil([&] { return find("join"); });
    find("join")->dispatch("triggered");
    playUntil([] { return ModuleManager::getModuleByName("scene"); });
    playFor(2);
    // The city does not move while the welcome notice covers it. So close the notice.
    kit::PopUps::hideAll();
    playFor(1);
}

void Player::writeToChat(const std::string& text) {
    ModuleManager::tell("chat", "talking", {{"msg", text}, {"channelID", ChatChannel::WORLD}});
}

void Player::playFor(double seconds) {
    // playUntil() gives up after 60 seconds, so `seconds` has to stay below that.
    const double end = secondsNow() + seconds;
    playUntil([&] { return secondsNow() >= end; });
}

Player::IdleCost Player::measureIdle(double seconds) {
    const double threadStart = threadSeconds(), processStart = processSeconds();
    playFor(seconds);
    // The share of one core, divided by the limit: 0.25 seconds of work in 5 seconds are 0.05 of a
    // core, which gives 0.5. Above 1, the limit is broken.
    return {(threadSeconds() - threadStart) / seconds / MAX_IDLE_LOAD,
            (processSeconds() - processStart) / seconds / MAX_IDLE_LOAD};
}

DisplayObject* Player::find(std::string_view name) {
    return program->stage().find(name);
}

void Player::playUntil(const std::function<bool()>& isDone) {
    // A step that never happens ends in an exception instead of an endless wait. The condition is
    // tested before the first frame, so nothing runs if it is met already.
    const double deadline = secondsNow() + 60;
    while (!isDone()) {
        if (secondsNow() > deadline)
            throw std::runtime_error("the way to the city is blocked");
        runFrame();
    }
}

// Does the same as the program's own loop in each frame.
void Player::runFrame() {
    const double frameStart = secondsNow(), workBefore = threadSeconds();
    // A long pause counts as a quarter of a second at most, so animations do not jump.
    program->runOnce(std::min(frameStart - lastFrameStart, 0.25));
    lastFrameStart = frameStart;
    drawnFrames += program->draw();
    // Uses the thread's processor time, so waiting does not make a frame look slow.
    slowestFrameSeconds = std::max(slowestFrameSeconds, threadSeconds() - workBefore);
    // Sleeps only for what is left of the frame, and not at all if the work took longer.
    std::this_thread::sleep_for(
        std::chrono::duration<double>(std::max(0.0, FRAME_SECONDS - (secondsNow() - frameStart))));
}
