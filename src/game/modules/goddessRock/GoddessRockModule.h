// The goddess's rock, a page of the activities window. Players get souls for the gold that they spend. At
// certain hours of the day, those with the most souls are rewarded.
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
