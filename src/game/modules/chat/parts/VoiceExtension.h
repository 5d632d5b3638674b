// Calls the voice service of the platform. `operation` is a constant of LirraPlatform, and `number` is its
// argument.
#pragma once

#include "game/manager/PlatformManager.h"
#include "game/platform/LirraPlatform.h"

namespace game::chat {

inline void callVoiceExtension(int operation, int number) {
    PlatformManager::ASExtraFunction(
        "Extra", {{"numer1", operation}, {"string1", ""}, {"numer2", number}, {"string2", ""}});
}

}  // namespace game::chat
