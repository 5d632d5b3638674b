// Asks the server whether a meal is served, and eats the meal. It also tells the activities window, which
// shows a badge while a meal is served.
#pragma once

#include "game/controls/ActivityPage.h"

namespace game::mealCare {

class MealCareModel : public ActivityPageModel {
public:
    void initialize() override;
};

}  // namespace game::mealCare
