// The first thing that runs: the start-up picture, the channel's logo, then the game.
#pragma once

#include "engine/display/Container.h"
#include "engine/time/Timer.h"

namespace engine {
class Program;
}

namespace game {

class Game;

class index : public engine::Container {
public:
    /// For a screen of so many device pixels.
    index(engine::Program& program, int screenWidth, int screenHeight);

    /// Null until the splash is over.
    Game* game() const;

    /// Whatever nobody caught: the player is told, and the connection ends.
    static void onUncaughtError(std::string_view message);

protected:
    void onDispose() override;

private:
    void start();
    void startEngine();

    engine::Ref<engine::DisplayObject> startup;
    engine::Ref<engine::Timer> waiting;
    engine::Ref<Game> root;
};

}  // namespace game
