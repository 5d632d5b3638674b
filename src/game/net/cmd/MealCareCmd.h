// The meals that restore stamina.
#pragma once

namespace game {

struct MealCareCmd {
    static constexpr int DEST = 24;
    static constexpr int MEAL_FOOD = 29;
    static constexpr int EAT_FOOD = 30;

    /// What MEAL_FOOD says of the meal.
    enum Status { NONE, SERVED, EATEN };
};

}  // namespace game
