// Shows a kitchen. While the player can eat a meal, an open plate is on the table; at other times, the plate
// is covered.
#pragma once

#include "engine/display/Image.h"
#include "engine/time/Tween.h"
#include "game/controls/ActivityPage.h"
#include "game/controls/CustomButton.h"

namespace game::mealCare {

/// Raises "eatFood" when the player taps the plate, unless his stamina is full.
class MealCareView : public ActivityPage {
protected:
    void initialize() override;
    void commitData() override;

private:
    void showMeal(bool isServed);
    void onTapPlate();

    Ref<CustomButton> btnPlate;
    Ref<Image> coveredPlate, fork;
    Ref<Tween> forkPulse;
    Ref<CustomLabel> hint;
};

}  // namespace game::mealCare
