/*
 * Shows the player's general and his placed soldiers, and turns drags into requests for a new
 * design. A card dropped on a slot or a soldier dragged from the board ends in requestPlacement,
 * which sends a changed copy of the design and leaves the board alone. The model's events then
 * redraw the board from `arena.designInfo`: showPlacedSoldiers removes what no longer fits and
 * loads the pictures, and buildSoldiers adds what is missing.
 */
#include "game/modules/rankArena/parts/RankArenaDefendSetWin.h"

#include "engine/core/Event.h"
#include "engine/display/DragDrop.h"
#include "game/controls/AmountText.h"
#include "game/controls/Ink.h"
#include "game/controls/fighters/BattleFactory.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/modules/rankArena/RankArenaModel.h"
#include "game/modules/rankArena/itemRenderer/RankArenaCardItemRenderer.h"
#include "game/modules/rankArena/parts/RankArenaSlots.h"

namespace game::rankArena {

namespace {

constexpr int HELP_LINE_COUNT = 4;
constexpr Point GENERAL_POSITION{161, 296};
constexpr double SLOTS_X = 262, SLOTS_Y = 205;

}  // namespace

RankArenaDefendSetWin::RankArenaDefendSetWin(View& arenaView, RankArenaModel& arena)
    : arenaView(arenaView), arena(arena) {
}

RankArenaDefendSetWin::~RankArenaDefendSetWin() = default;

void RankArenaDefendSetWin::initialize() {
    Atlases::loadForWindow(this, "arenaDefence");
    Atlases::loadForWindow(this, "battle");
    addBoard();
    addSoldierList();
    add(panel(Panel::PANEL_EIGHTTEEN), 22, 440, 916, 178);
    // The texts are rankArena_arrDesc0 to rankArena_arrDesc3. They stand 38 apart, so the last one
    // is at 456 + 3 * 38 = 570.
    for (int line = 0; line < HELP_LINE_COUNT; ++line)
        add(paragraph({.size = 20, .colour = Ink::PLAIN},
                      text("rankArena_arrDesc" + std::to_string(line), "<font color='#ff6a5a'>", "</font>")),
            44, 456 + line * 38, 880);
    buySlotPopup->on("addPlace", this, [this] { arenaView.dispatch("addSoldierPosRequest"); });
    arena.on("ResetUserAnimation", this, &RankArenaDefendSetWin::showGeneral);
    arena.on("openSoldierListResult", this, &RankArenaDefendSetWin::showBoard);
    arena.on("saveBattleSoldierResult", this, &RankArenaDefendSetWin::showPlacedSoldiers);
    // Without a design in the model there is nothing to draw yet, and the handlers above do it
    // when the events arrive.
    if (!arena.isHasDesignData)
        return;
    showGeneral();
    showBoard();
}

void RankArenaDefendSetWin::addBoard() {
    add(picture("arenaRank/assign-bg", "arenaDefence"), 21, 80);
    add(panel(Panel::PANEL_EIGHTTEEN), 110, 90, 244, 42);
    lblSoldierCount =
        add(label({.size = 20, .colour = Ink::PLAIN, .align = Align::Centre}, text("rankArena_placed")), 110,
            98, 244);
    add(panel(Panel::PANEL_EIGHTTEEN), 118, 352, 86, 26);
    lblLife = add(label({.size = 18, .align = Align::Centre}), 118, 353, 86);
    btnBuySlot = add(button(CustomButton::ADD), 360, 88)->onTap(this, &RankArenaDefendSetWin::onBuySlot);
    btnBuySlot->setName("btnAddPlace");
    btnBuySlot->setVisible(false);
    // Slots count from 1 in the design but from 0 in the arrays, so slots[0] and soldiers[0]
    // belong to slot 1.
    for (int i = 0; i < DesignInfoVO::SLOTS; ++i) {
        slots[i] = add(make<RankArenaDropQuad>(i + 1), SLOTS_X, SLOTS_Y + i * RankArenaDropQuad::HEIGHT);
        slots[i]->on("dragDrop", this, [this, i](Event& event) {
            requestPlacement(i + 1, Drag::of(event)["RankArenaCard"]["id"].toInt());
        });
    }
}

void RankArenaDefendSetWin::addSoldierList() {
    soldierList =
        add(make<List>(cells<RankArenaCardItemRenderer>(), TiledRows{.gap = 7, .pages = Pages::Across}));
    soldierList->place(465, 240, 437, 142);
    soldierList->setScrollBarsVisible(false);
    soldierList->setName("rack");
    soldierList->setDataProvider(arena.designCardCollection);
    // The slots accept cards only between these two events, so each lift must be followed by a
    // settle.
    soldierList->on("CardLifted", this, [this] { setSlotsDropable(true); });
    soldierList->on("CardSettled", this, [this] { setSlotsDropable(false); });
    for (const auto& [name, x, direction] : {std::tuple{"arrow-left", 424, -1}, {"arrow-right", 902, 1}})
        add(pictureButton(name, "", "", "sceneIcons"), x, 283)
            ->onTap(this, [this, direction] { scrollPage(direction); })
            ->setName(name);
}

void RankArenaDefendSetWin::scrollPage(int direction) {
    // The clamp keeps the arrows inside the list. With three pages, the right arrow on page 2 asks
    // for page 3 and stays on 2.
    soldierList->scrollToPage(
        std::clamp(soldierList->pageIndex() + direction, 0, soldierList->pageCount() - 1), 0.25);
}

void RankArenaDefendSetWin::showBoard() {
    // Once `max` has reached the number of slots on the board, there is no further slot to buy.
    btnBuySlot->setVisible(arena.userInfo->max < DesignInfoVO::SLOTS);
    // The general doesn't exist before showGeneral has run, and this method can also be called by
    // an event.
    if (general) {
        general->setName(arena.userInfo->nickname);
        general->setNameColor(0x7EFF5A);
    }
    lblLife->setText(std::to_string(arena.userInfo->hp));
    showPlacedSoldiers();
}

void RankArenaDefendSetWin::showGeneral() {
    // The event can come more than once, so the old figure must go before a new one is added.
    if (general)
        general->dispose();
    const UserInfoVO& player = *arena.userInfo;
    const auto generalData = make<BattleUserData>();
    // The picture is chosen by career and sex: career 2 and sex 1 give "2-1".
    generalData->img_id = std::to_string(player.career_id) + "-" + std::to_string(player.sex);
    generalData->onload_item = player.wingID;
    general = add(BattleFactory::createUserAnimation(generalData, Animation::DIR_RIGHT), GENERAL_POSITION.x,
                  GENERAL_POSITION.y);
    // He can't be dragged, and must not catch touches meant for the soldiers and slots.
    general->setTouchable(false);
}

// Each soldier has an atlas of its own, which may have to be loaded first.
void RankArenaDefendSetWin::showPlacedSoldiers() {
    lblSoldierCount->setText(text("rankArena_huanjunshu") + std::to_string(arena.designInfo->soldierCount()) +
                             "/" + std::to_string(arena.userInfo->max));
    std::vector<std::string> pictures;
    for (int i = 0; i < DesignInfoVO::SLOTS; ++i) {
        const int card = arena.designInfo->at(i + 1);
        // A soldier whose card is unchanged stays. If slot 2 changes from card 301 to 305, the old
        // soldier is disposed here and buildSoldiers adds the new one; if it changes to 0, the
        // slot stays empty. The exchange clears the reference, which is how buildSoldiers knows
        // that the place is free.
        if (soldiers[i] && soldiers[i]->cardId != card)
            std::exchange(soldiers[i], nullptr)->dispose();
        if (card)
            pictures.push_back(DataManager::getCardByID(card)->res);
    }
    Atlases::loadAllFor(pictures, this, &RankArenaDefendSetWin::buildSoldiers);
}

void RankArenaDefendSetWin::buildSoldiers() {
    for (int i = 0; i < DesignInfoVO::SLOTS; ++i) {
        const int card = arena.designInfo->at(i + 1);
        // Occupied places are passed over, so a second run never puts two soldiers into one slot.
        if (card == 0 || soldiers[i])
            continue;
        soldiers[i] = add(make<RankArenaDragSoldier>(i + 1, *DataManager::getCardByID(card)), slots[i]->x(),
                          slots[i]->y());
        // Card 0 empties the slot. The soldier's entry in `soldiers` stays until the model holds
        // the new design.
        soldiers[i]->on("CompleteSoldierDrag", this, [this, i] { requestPlacement(i + 1, 0); });
    }
}

// Lets the free slots accept a card while the player drags one. The server checks whether he has bought the
// slot.
void RankArenaDefendSetWin::setSlotsDropable(bool isDragging) {
    // If slots 1 and 3 are filled, only the others accept the card. When the drag ends, all of
    // them refuse.
    for (const auto& dropQuad : slots)
        dropQuad->setDropable(isDragging && arena.designInfo->at(dropQuad->slot) == 0);
}

// Only sends the request. The board changes when the server has accepted it.
void RankArenaDefendSetWin::requestPlacement(int slot, int card) {
    // Change a copy, because the board is drawn from the model's design. If the server refuses,
    // the model still holds the design it had before.
    const auto newDesign = arena.designInfo->clone();
    newDesign->at(slot) = card;
    arenaView.dispatch("saveBattleSoldierRequest", newDesign);
}

void RankArenaDefendSetWin::onBuySlot() {
    CustomPopUpManager::show(buySlotPopup.get());
    // "addPlace" is the event which the pop-up raises on consent, and must match the handler in
    // initialize.
    buySlotPopup->show(text("rankArena_zengjia1ge"),
                       text("rankArena_cost") + priceAmountText(arena.slotPrice), text("rankArena_sure"),
                       text("rankArena_add"), "addPlace", true, {}, "S");
}

}  // namespace game::rankArena
