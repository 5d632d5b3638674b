// Asks whether a meal is served, and eats it. The activities' strip hears of it for its badge.
#pragma once

#include "game/controls/EventPage.h"

namespace game::mealCare {

class MealCareModel : public EventPageModel {
public:
    void initialize() override;
};

}  // namespace game::mealCare
