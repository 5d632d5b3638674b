#include "game/modules/mealCare/MealCareModule.h"

#include "game/modules/mealCare/MealCareModel.h"
#include "game/modules/mealCare/MealCareView.h"

namespace game::mealCare {

void MealCareModule::initialize() {
    build<MealCareModel, MealCareView, EventPageController>();
    Module::initialize();
    // Somebody may sit at the table and wait.
    on("mealTime", this, [this] {
        if (view()->isOnStage())
            model<MealCareModel>()->refresh();
    });
}

}  // namespace game::mealCare
