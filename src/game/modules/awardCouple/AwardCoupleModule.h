// A page of the activities: the largest top-up of the event is paid back once, up to four times over.
//
// Hears "claimAward" from the top-up screen, which offers the same award, and tells it "awardClaimed".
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
