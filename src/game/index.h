// The first object on the stage. Shows the channel's logo and then the start-up picture, and starts the game.
#pragma once

#include "engine/display/Container.h"
#include "engine/time/Timer.h"

namespace engine {
class Program;
}

namespace game {

class index : public engine::Container {
public:
    /// `screenWidth` and `screenHeight` are the size of the window in pixels.
    index(engine::Program& program, int screenWidth, int screenHeight);

    /// Handles an exception that nobody has caught: shows a message and closes the connection. Only writes to
    /// the log while such a message is still open. If no message can be shown yet, ends the program.
    static void onUncaughtError(std::string_view message);

protected:
    void onDispose() override;

private:
    void start();
    void startEngine();

    engine::Ref<engine::DisplayObject> startupPicture;
    engine::Ref<engine::Timer> logoTimer;
};

}  // namespace game
