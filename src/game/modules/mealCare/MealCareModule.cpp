#include "game/modules/mealCare/MealCareModule.h"

#include "game/modules/mealCare/MealCareModel.h"
#include "game/modules/mealCare/MealCareView.h"

namespace game::mealCare {

void MealCareModule::initialize() {
    build<MealCareModel, MealCareView, EventPageController>();
    Module::initialize();
}

}  // namespace game::mealCare
