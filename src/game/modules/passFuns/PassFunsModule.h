// The dice board. The player throws a die and walks over squares, most of which give him a task. For the
// first rounds of a day, he gets boxes with rewards.
//
// The new player's guide finds the button that throws the die by its name "btnDiceStart".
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
