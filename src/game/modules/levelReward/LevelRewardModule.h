// A page of the activities window, with a package of rewards for certain levels of the player.
#pragma once

#include "game/base/Module.h"

namespace game::levelReward {

class LevelRewardModule : public Module {
public:
    static constexpr const char* NAME = "levelReward";

    LevelRewardModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::levelReward
