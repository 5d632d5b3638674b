/*
 * Loads the cards and the decks at the start, and reloads them each time the editor comes on the
 * stage. "Open" only stores its value and opens the view; the rest follows in onShown().
 */
#include "game/modules/cardSet/CardSetController.h"

#include "game/controls/Create.h"
#include "game/controls/cards/CardModel.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/records/common/UserData.h"

namespace game::cardSet {

namespace {

constexpr int WITH_KIT_LIST = 2;
constexpr int MIN_WARNING_LEVEL = 5;

}  // namespace

void CardSetController::initialize() {
    CardSetModel* deckModel = model();
    deckModel->request("openCard");
    deckModel->request("openKitList");

    owner()->on("Open", this, &CardSetController::onOpen);
    // A hidden editor skips the reload, because onShown() reloads anyway.
    CardModel::instance().on("UpdateCardWithoutItem", this, [this, deckModel] {
        if (view()->isOnStage())
            deckModel->reload();
    });
    view()->on("addedToStage", this, &CardSetController::onShown);
    view()->on("removedFromStage", this, &CardSetController::onHidden);
    deckModel->handleEvents(*view());
    requestOn("OpenKitList", "openKitList");
    requestOn("CreateKit", "createNewKit");
    requestOn("DeleteKit", "deleteKit");
    requestOn("ChangeKit", "changeKit");
}

void CardSetController::onOpen(Event& event) {
    // Kept for onShown(), which runs on another event and does not get this value.
    CardSetModel::open_type = event.data.toInt();
    ModuleManager::openByView(view(), false);
}

void CardSetController::onShown() {
    model()->reload();
    view()->refilter();
    // Resets the value while reading it, so that one "Open" opens the list of decks only once.
    if (std::exchange(CardSetModel::open_type, 0) == WITH_KIT_LIST)
        view()->onOpenKitList();
}

void CardSetController::onHidden() {
    // A deck with exactly lowerLimitNum cards gives no warning.
    if (DataManager::userData->level >= MIN_WARNING_LEVEL && model()->kitCardNum() < model()->lowerLimitNum)
        CustomAlert::show(text("cardSet_alert9"));
}

}  // namespace game::cardSet
