// Notifications while the game is closed. Only phones of one kind have them.
#pragma once

#include "engine/core/Object.h"

namespace game {

class PushManager : public engine::Object {
public:
    static PushManager& instance();
    void init();
};

}  // namespace game
