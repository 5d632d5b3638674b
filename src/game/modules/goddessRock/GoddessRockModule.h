// The goddess's rock, a page of the activities: who has spent the most gold by certain hours is rewarded.
#pragma once

#include "game/base/Module.h"

namespace game::goddessRock {

class GoddessRockModule : public Module {
public:
    static constexpr const char* NAME = "goddessRock";

    GoddessRockModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::goddessRock
