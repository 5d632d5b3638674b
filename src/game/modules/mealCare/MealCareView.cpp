/*
 * Shows a kitchen with either a plate to tap or a covered one, depending on the status in the
 * data. commitData() checks the status and leaves the change to showMeal(), which initialize()
 * also uses for the first state. A tap raises "eatFood" or explains why the player cannot eat.
 */
#include "game/modules/mealCare/MealCareView.h"

#include "engine/display/Motion.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/MealCareCmd.h"
#include "game/records/common/UserData.h"

namespace game::mealCare {

void MealCareView::initialize() {
    Atlases::loadForWindow(this, "mealCare");
    addCentred(picture("kitchen/bg", "mealCare"), -8);
    add(picture("kitchen/girl", "mealCare"), 12, 95);
    add(picture("notice", "sceneIcons"), 340, 24, 540, 46);
    hint = add(label({.size = 22, .colour = Ink::ACCENT, .align = Align::Centre}), 340, 32, 540);
    btnPlate = add(pictureButton("kitchen/beef", "", "", "mealCare"), 495, 275)
                   ->onTap(this, &MealCareView::onTapPlate);
    btnPlate->setName("plate");
    // The fork is placed by the plate's bounds below, so the plate needs its final size now.
    btnPlate->validate();
    coveredPlate = add(picture("kitchen/covered", "mealCare"), 495, 275);
    coveredPlate->setTint(0xB8A8A0);
    fork = add(picture("kitchen/fork", "mealCare"));
    fork->place(btnPlate->bounds().centre().x - fork->width() / 2,
                btnPlate->bounds().bottom() - 20 - fork->height());
    // Comes after the placing, which counts from the top left corner. The pulse then grows from
    // the middle of the fork.
    fork->centrePivot();
    // The fork overlaps the plate and would catch taps meant for it.
    fork->setTouchable(false);
    // Until data arrives, the plate stays covered.
    showMeal(false);
}

void MealCareView::commitData() {
    const int status = data()["status"].toInt();
    // A status outside this range leaves the page as it is.
    if (status >= MealCareCmd::NONE && status <= MealCareCmd::EATEN)
        showMeal(status == MealCareCmd::SERVED);
}

void MealCareView::showMeal(bool isServed) {
    setAllVisible(isServed, btnPlate, fork);
    coveredPlate->setVisible(!isServed);
    hint->setText(text(isServed ? "mealCare_served" : "mealCare_hours"));
    // An old pulse would go on changing the scale beside the new one. It may stop between 1 and
    // 1.2, so the scale is set back afterwards.
    if (forkPulse)
        forkPulse->cancel();
    fork->setScale(1);
    forkPulse = isServed ? pulse(fork.get(), 1.2, 0.5) : nullptr;
}

void MealCareView::onTapPlate() {
    // Eating needs room below the maximum: with order equal to max_order, the player gets the
    // alert and no request is raised.
    if (DataManager::userData->order < DataManager::userData->max_order)
        dispatch("eatFood");
    else
        CustomAlert::show(text("mealCare_full"));
}

}  // namespace game::mealCare
