/*
 * Ties the lock pop-up to the alchemy window and its model. Each opening first clears the
 * decompose page's material cards and the lock slot, and only then adds the pop-up. If
 * CardSetModel::isLockView is set, the pop-up opens as soon as the window reaches the stage.
 */
#include "game/modules/alchemy/lock/LockController.h"

#include "game/base/Module.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/modules/alchemy/AlchemyModel.h"
#include "game/modules/alchemy/decompose/DecomposeModel.h"

namespace game::alchemy {

void LockController::initialize() {
    View* window = owner()->view();
    window->on("OpenLock", this, &LockController::open);
    window->on("addedToStage", this, [this] {
        if (CardSetModel::isLockView)
            open();
    });
    view()->on("changeToDecom", this, [this] { owner()->dispatch("showTab", 0); });
    // The flag holds for one visit. If it stayed set, the next time the window is added to the
    // stage it would open the pop-up again.
    view()->on("removedFromStage", this, [] { CardSetModel::isLockView = false; });
    requestOn("onLockCardRequest", "onLockCardRequest");
}

void LockController::open() {
    AlchemyModel::pageModel<DecomposeModel>().cleanAllMaterialCards();
    model()->setSlotCard(nullptr);
    CustomPopUpManager::addPopUp(view(), nullptr, true);
}

}  // namespace game::alchemy
