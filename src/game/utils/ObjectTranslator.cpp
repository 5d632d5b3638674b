/*
 * Lets a Tracer describe the value, and skips that work while the switch is off.
 */
#include "game/utils/ObjectTranslator.h"

#include "game/manager/GameConfig.h"
#include "game/utils/Tracer.h"

namespace game {

std::string ObjectTranslator::toString(const engine::Value& object) {
    return GameConfig::isOpenLogger ? Tracer(object).getInfo() : std::string();
}

}  // namespace game
