// Plays the real game against a local server. The server runs in a process of its own, so that its time and
// memory are not measured.
#pragma once

#include <benchmark/benchmark.h>

#include "engine/Program.h"

constexpr double FRAME_SECONDS = 1.0 / 60;
constexpr double MAX_MEGABYTES = 200;

double secondsNow();
/// The processor time in seconds that the current thread has used so far, and that all threads of this
/// process have used together.
double threadSeconds();
double processSeconds();
/// The memory that this process uses, without program code and other mapped files. Without a GPU, this
/// includes the textures.
double usedMegabytes();

class Player {
public:
    Player();
    ~Player();

    /// Starts the game. Returns the seconds until the player can sign in, without the time that the splash
    /// screen takes anyway.
    double start();
    void enterCity();

    /// The number of frames that were drawn. Frames without changes are not drawn.
    int drawnFrames = 0;
    /// The processor time in seconds that the game's thread needed for the slowest frame. Set it to 0 to
    /// begin a new measurement.
    double slowestFrameSeconds = 0;

    /// Writes a line into the chat, for example a chat command.
    void writeToChat(const std::string& text);
    void playFor(double seconds);

    /// The processor time that the game needs while the player does nothing. 1 is the limit: a tenth of one
    /// core. The first number is for the game's thread. The second one includes the threads that draw the
    /// pixels without a GPU.
    struct IdleCost {
        double gameThread, allThreads;
    };
    IdleCost measureIdle(double seconds);

private:
    engine::DisplayObject* find(std::string_view name);
    void playUntil(const std::function<bool()>& isDone);
    void runFrame();

    int serverProcess = 0;
    engine::Ref<engine::Program> program;
    double lastFrameStart = secondsNow();
};
