/*
 * Passes the text form of a value to the engine's log.
 */
#include "game/utils/Logger.h"

#include "engine/core/Log.h"

namespace game {

void Logger::log(const engine::Value& info) {
    engine::log(info.toText());
}

}  // namespace game
