// The window with the player's achievements, grouped into classes. For each achievement that he has reached,
// the player can claim rewards.
#pragma once

#include "game/base/Module.h"

namespace game::achievement {

class AchievementModule : public Module {
public:
    static constexpr const char* NAME = "achievement";

    AchievementModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::achievement
