// A page of the activities window. At meal times, the player can eat a meal that restores stamina.
//
// It receives "mealTime" when a meal time begins or ends.
#pragma once

#include "game/base/Module.h"

namespace game::mealCare {

class MealCareModule : public Module {
public:
    static constexpr const char* NAME = "mealCare";

    MealCareModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::mealCare
