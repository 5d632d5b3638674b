#include "game/modules/mealCare/MealCareModule.h"

#include "game/modules/mealCare/MealCareModel.h"
#include "game/modules/mealCare/MealCareView.h"

namespace game::mealCare {

void MealCareModule::initialize() {
    build<MealCareModel, MealCareView, ActivityPageController>();
    // If the player is waiting on this page, show him the new state.
    on("mealTime", this, [this] {
        if (view()->isOnStage())
            model<MealCareModel>()->refresh();
    });
}

}  // namespace game::mealCare
