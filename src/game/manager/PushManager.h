// Meant for notifications that reach the player while the game is closed. The game does not send any: init()
// only opens the store "pushInfo", and on iOS logs that notifications are not supported.
#pragma once

#include "engine/core/Object.h"

namespace game {

class PushManager : public engine::Object {
public:
    static PushManager& instance();
    void init();
};

}  // namespace game
