// Writes into the game's log.
#pragma once

#include "engine/core/Value.h"

namespace game {

class Logger {
public:
    static void log(const engine::Value& info);
};

}  // namespace game
