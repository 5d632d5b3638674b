// A page of the activities window. The player gets back the gold of his largest top-up during the activity,
// up to four times its amount. He can claim this reward only once.
//
// The top-up screen offers the same reward. This feature receives "claimAward" from it, and sends it
// "awardClaimed" when the player has received the reward.
#pragma once

#include "game/base/Module.h"

namespace game::awardCouple {

class AwardCoupleModule : public Module {
public:
    static constexpr const char* NAME = "awardCouple";

    AwardCoupleModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::awardCouple
