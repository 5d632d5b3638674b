// A page of the activities window, with packages of rewards for players who reach certain levels.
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
