// Loads the state of the current meal, and eats the meal. Tells the activities window whether a meal is
// served, because the icon of this page then has a mark.
#pragma once

#include "game/controls/ActivityPage.h"

namespace game::mealCare {

class MealCareModel : public ActivityPageModel {
public:
    void initialize() override;
};

}  // namespace game::mealCare
