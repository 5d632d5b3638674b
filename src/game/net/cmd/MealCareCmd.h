// Numbers of the requests for the meals that restore stamina.
#pragma once

#include "game/net/Command.h"

namespace game {

struct MealCareCmd {
    static constexpr int DEST = 24;
    static constexpr Command MEAL_FOOD{DEST, 29};
    static constexpr Command EAT_FOOD{DEST, 30};

    /// The state of the current meal in the reply to MEAL_FOOD: there is none, it can be eaten, or it has
    /// been eaten.
    enum Status { NONE, SERVED, EATEN };
};

}  // namespace game
