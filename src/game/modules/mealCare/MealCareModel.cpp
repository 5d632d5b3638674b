/*
 * Registers the requests that load the meal's state and eat the meal, and passes the results on to
 * other modules.
 */
#include "game/modules/mealCare/MealCareModel.h"

#include "engine/core/Event.h"
#include "game/base/Notices.h"
#include "game/manager/ModuleManager.h"
#include "game/net/cmd/MealCareCmd.h"

namespace game::mealCare {

void MealCareModel::initialize() {
    addOpenRequest("openMealCare", MealCareCmd::MEAL_FOOD);
    addClaimRequest("eatFood", MealCareCmd::EAT_FOOD,
                    {this,
                     [](const Reply& reply) {
                         // The scene hears of the meal only from this reply, not when the player
                         // taps.
                         showMessageOf(reply);
                         ModuleManager::tell("scene", "mealEaten");
                     }},
                    {.result = ResultAt::TopLevel});
    // Any status other than SERVED, such as an eaten meal, reports false.
    on(OPENED, this, [](const Event& event) {
        ModuleManager::tell("activities", "setMealServed",
                            event.data["status"].toInt() == MealCareCmd::SERVED);
    });
}

}  // namespace game::mealCare
