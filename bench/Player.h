// A player with the real client and a server in a process of its own: neither its time nor its memory counts.
#pragma once

#include <benchmark/benchmark.h>

#include "engine/Program.h"

constexpr double FRAME = 1.0 / 60;
constexpr double MEGABYTE_LIMIT = 200;

double secondsNow();
/// What the game's thread has worked, and all threads together.
double ownWork();
double allWork();
/// What the process holds in memory; the code that it maps is the system's. Without a GPU its textures lie
/// there, too.
double megabytes();

class Player {
public:
    Player();
    ~Player();

    /// Seconds until there is somewhere to sign in, beside what the splash waits for.
    double start();
    void enterCity();

    int drawn = 0;
    /// What the game's thread spent on the dearest frame since this was set to 0.
    double longest = 0;

    /// As the chat takes it.
    void wish(const std::string& words);
    void stay(double seconds);

    /// Against a tenth of one core, what the window that is open costs: of the game's own thread and with what
    /// the software driver paints for it.
    struct Rest {
        double own, withDrawing;
    };
    Rest rest(double seconds);

private:
    engine::DisplayObject* find(std::string_view name);
    void until(const std::function<bool()>& isSo);
    void turn();

    int server = 0;
    engine::Ref<engine::Program> program;
    double last = secondsNow();
};
