// The voice service that some systems bring along: it takes an operation of LirraPlatform and a number.
#pragma once

#include "game/manager/PlatformManager.h"
#include "game/platform/LirraPlatform.h"

namespace game::chat {

inline void callVoiceExtension(int operation, int number) {
    PlatformManager::ASExtraFunction(
        "Extra",
        engine::Value::object({{"numer1", operation}, {"string1", ""}, {"numer2", number}, {"string2", ""}}));
}

}  // namespace game::chat
