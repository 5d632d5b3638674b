#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <string_view>

#include "engine/Program.h"
#include "engine/core/Background.h"
#include "engine/core/Guard.h"
#include "engine/core/Log.h"
#include "engine/io/Device.h"
#include "game/index.h"
#include "game/manager/BuildSettings.h"
#include "game/manager/ExitCode.h"
#include "game/platform/StandInExtensions.h"

namespace {

// Returns the size from the setting "screen". Without this setting, returns a size that fits on the player's
// screen: the wide format if there is room for it, otherwise the narrow one. On a screen with more pixels than
// usual, the window is larger too.
engine::Device::Size windowSize() {
    constexpr double WIDE = 1136, NARROW = 960, HEIGHT = 640;
    // The part of the screen that is not needed for the system's bars and the frame of the window.
    constexpr double USABLE_PART = 0.9;
    constexpr double USUAL_SCREEN_WIDTH = 1920, USUAL_SCREEN_HEIGHT = 1080;
    int width = 0, height = 0;
    if (std::sscanf(game::BuildSettings::text("screen").c_str(), "%dx%d", &width, &height) == 2)
        return {width, height};
    const auto screen = engine::Device::screenSize();
    if (screen.width == 0)
        return {int(WIDE), int(HEIGHT)};
    const double enlargement =
        std::max(1.0, std::min(screen.width / USUAL_SCREEN_WIDTH, screen.height / USUAL_SCREEN_HEIGHT));
    const double scale =
        std::min({enlargement, screen.width * USABLE_PART / NARROW, screen.height * USABLE_PART / HEIGHT});
    return {int((screen.width * USABLE_PART >= WIDE * scale ? WIDE : NARROW) * scale), int(HEIGHT * scale)};
}

int runGame() {
    const auto [width, height] = windowSize();
    const auto program = engine::make<engine::Program>("百兽三国", width, height);
    program->stage().add(
        engine::make<game::index>(*program, program->screenWidth(), program->screenHeight()));
    const int code = program->run();
    program->dispose();
    return code;
}

}  // namespace

int main(int argc, char** argv) {
    for (int i = 1; i < argc; ++i)
        if (!game::BuildSettings::setFromArgument(argv[i]))
            engine::log("no such setting: " + std::string(argv[i]));
    int code = int(game::ExitCode::Fault);
    engine::runGuarded([&] { code = runGame(); });
    engine::Background::end();
    if (game::isRestartWanted()) {
        engine::Device::hideOpenFilesFromNewPrograms();
        execv("/proc/self/exe", argv);
    }
    return code;
}
