#include <unistd.h>

#include <cstdio>
#include <string_view>

#include "engine/Program.h"
#include "engine/core/Guard.h"
#include "engine/core/Log.h"
#include "game/index.h"
#include "game/manager/BuildSettings.h"
#include "game/platform/StandInExtensions.h"

namespace {

constexpr int FAULT = 2;

int play() {
    int width = 0, height = 0;
    std::sscanf(game::BuildSettings::text("screen").c_str(), "%dx%d", &width, &height);
    const auto program = engine::make<engine::Program>("卡牌对战", width, height);
    program->stage().add(
        engine::make<game::index>(*program, program->screenWidth(), program->screenHeight()));
    const int code = program->run();
    program->dispose();
    return code;
}

}  // namespace

int main(int argc, char** argv) {
    for (int i = 1; i < argc; ++i)
        if (!game::BuildSettings::takeArgument(argv[i]))
            engine::log("no such setting: " + std::string(argv[i]));
    int code = FAULT;
    engine::guarded([&] { code = play(); });
    if (game::isRestartWanted())
        execv("/proc/self/exe", argv);
    return code;
}
