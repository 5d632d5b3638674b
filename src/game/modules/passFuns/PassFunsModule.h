// The dice board. The player throws a die and walks over squares, which give him tasks. The boxes of the
// finished rounds contain rewards.
//
// The new player's guide finds the board in the view by the name "activityView", and its button by the name
// "btnDiceStart".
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
