// Prepares notifications that would reach the player while the game is closed. Nothing sends them yet: init()
// only opens their settings and, on iOS, logs that they are not supported.
#pragma once

#include "engine/core/Object.h"

namespace game {

class PushManager : public engine::Object {
public:
    static PushManager& instance();
    void init();
};

}  // namespace game
