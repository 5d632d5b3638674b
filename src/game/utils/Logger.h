// The debug log of the game.
#pragma once

#include "engine/core/Value.h"

namespace game {

class Logger {
public:
    static void log(const engine::Value& info);
};

}  // namespace game
