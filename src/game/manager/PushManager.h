// Notifications that reach the player while the game is closed. iOS does not support them. This class does
// not send any itself.
#pragma once

#include "engine/core/Object.h"

namespace game {

class PushManager : public engine::Object {
public:
    static PushManager& instance();
    void init();
};

}  // namespace game
