// A page of the activities: at meal times a plate is served that restores stamina.
//
// Hears "mealTime" when one begins or ends by the city's clock.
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
