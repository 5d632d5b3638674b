/*
 * Connects the bag window with its model and with the rest of the game. Actions in the view become
 * requests, and the model's answers come back as events that open a question, a list of rewards or
 * a new card. The chosen career is remembered between the request for its price and the change
 * itself. Events from the city can load the bag before the window is ever shown.
 */
#include "game/modules/role/RoleController.h"

#include "engine/core/Event.h"
#include "game/base/ForwardEvents.h"
#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/TaskGoto.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/manager/EffectManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/role/ItemKinds.h"
#include "game/modules/role/ItemRewards.h"
#include "game/records/common/CardData.h"

namespace game::role {

void RoleController::initialize() {
    view()->on("addedToStage", this, [this] {
        // Set the flag before the refresh: while it is false, the model passes the loaded list on
        // as "Piece" and fills no slots.
        model()->isOpenRole = true;
        model()->refresh();
    });
    requestOn("SetUpEquip", "setUpEquip");
    requestOn("RemoveEquip", "removeEquip");
    requestOn("RepairEquip", "repairEquip");
    requestOn("ArrangeItem", "arrange");
    requestOn("SellOne", "sellOne");
    requestOn("UsedItem", "usedItem");
    requestOn("UnitedCrads", "UnitCard");
    view()->on("ExpandBagRequest", this, [this] { model()->expandBag(); });
    view()->on("PreChangeProfession", this, [this](Event& event) {
        // Kept because the later "ChangeProfession" event is handled without its data, so that
        // request takes the career chosen last.
        selectedProfession = event.data.toInt();
        model()->request("preChange");
    });
    view()->on("ChangeProfession", this, [this] {
        model()->request("changeCareer", {{"career_id", selectedProfession}});
    });

    model()->on("PartnerMissing", this, &RoleController::offerMissingItem);
    model()->on("ItemRewards", this, [](Event& event) { showItemRewards(event.data); });
    model()->on("CardCombined", this, &RoleController::showCombinedCard);
    owner()->on("RandomProgression", this, [this] { view()->roleChangeProfession->randomProgression(); });
    forwardEvents(model(), {"Piece", "ChangeProfessionSucc"}, *owner());
    listenToCity();
}

// Handles the events from the city, which searches the bag for card pieces that can be combined.
void RoleController::listenToCity() {
    owner()->on("openRole", this, [this] { model()->refresh(); });
    owner()->on("offerCombining", this,
                [this](Event& event) { pieceButton->showFor(event.data["tid"].toInt()); });
    pieceButton->on("triggered", this, [this] { ModuleManager::openByView(view(), false); });
    // The slots have been filled by the time of "InitView", so the piece behind the pressed button
    // is looked up here and not at the press.
    model()->on("InitView", this, [this] {
        if (const auto piece = model()->slots.getItemDataByTID(pieceButton->takePressedTid()))
            view()->dialogs->showDetail(*piece);
    });
}

void RoleController::offerMissingItem(Event& event) {
    const BoxKeyPair* pair = findPair(event.data["item_id"].toInt());
    if (!pair)
        return;
    // The answer may come after this event has ended, so the tid is copied. The pair can stay a
    // pointer, since it points into a constant table that lasts as long as the program.
    const auto onAnswer = [this, pair, tid = event.data["tid"].toInt()](unsigned answer) {
        if (answer == CustomAlert::OK && pair->isForSale)
            model()->buyMissingItem(pair->counterpart, tid);
        else if (answer == CustomAlert::OK)
            goToGuildShop();
        model()->dispatch("GotoOther");
    };
    CustomAlert::show(event.data["msg"].toText() + "\n" + text(pair->questionKey), true, {this, onAnswer},
                      text(pair->confirmKey));
}

void RoleController::goToGuildShop() {
    if (TaskGoto::isOpenOrShowLevel("corps") && openFeature("corps"))
        ModuleManager::tell("corps", "GoToBuy");
}

void RoleController::showCombinedCard(Event& event) {
    CardTip::show(DataManager::getCardByID(event.data.toInt()));
    // Centres an area of 640 by 480: on a stage 1000 wide, it starts at x = (1000 - 640) / 2 =
    // 180.
    EffectManager::showEffect("evolution-", (GameConfig::gameWidth - 640) / 2,
                              (GameConfig::gameHeight - 480) / 2, 10, "effect3");
}

}  // namespace game::role
