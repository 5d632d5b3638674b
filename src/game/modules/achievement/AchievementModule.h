// The achievements by their classes, with the rewards for those that are reached.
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
