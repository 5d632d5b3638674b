// The dice board: throws, squares with their tasks, and a box for every round.
//
// For the guide its view has "activityView" with "btnDiceStart".
#pragma once

#include "game/base/Module.h"

namespace game::passFuns {

class PassFunsModule : public Module {
public:
    static constexpr const char* NAME = "passFuns";

    PassFunsModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::passFuns
