// What the test player does for the campaign, in dungeons, with his cards and with his equipment.
#include "game/manager/DataManager.h"
#include "game/modules/alchemy/evolution/EvolutionView.h"
#include "game/modules/battle/finish/FinishScreen.h"
#include "game/modules/copy/CopyView.h"
#include "game/modules/role/ItemKinds.h"
#include "game/records/copy/CopyData.h"
#include "game/records/copy/DungeonRules.h"
#include "game/records/map/CampaignRules.h"
#include "game/sensible/ScreenPlayer.h"
#include "kit/Button.h"
#include "localserver/battle/Battle.h"
#include "localserver/campaign/Missions.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Deeds.h"
#include "localserver/rooms/Rooms.h"

using namespace game;
using namespace engine;

namespace {

constexpr int MEAL_PAGE = 27;
/// The player watches his battles up to this mission, in which the guide explains how to let the server play.
constexpr int LAST_WATCHED_MISSION = 162005;

// useOrSell() treats these items differently from other usable ones: it presses the use button
// once for each unit, and stops as soon as the button can't be pressed.
bool isRation(int item) {
    constexpr int RATIONS[] = {Item::RATION,    Item::GUILD_WINE,   Item::GUILD_DUMPLINGS,
                               Item::GUILD_TEA, Item::SMALL_RATION, Item::LARGE_RATION};
    return std::ranges::count(RATIONS, item) > 0;
}

// Returns null while the client has no battle view, so test the result before using it.
battle::BattleView* battleView() {
    return ModuleManager::view<battle::BattleView>();
}

// Judges by the client's last screen and not by the server's battle, because leaveBattle() needs
// the panel with the exit button.
bool isBattleOver() {
    return battleView() && battleView()->finishPanel;
}

}  // namespace

// Battles ---------------------------------------------------------------------------------------------------

bool ScreenPlayer::endBattleAgainst(const localserver::Fighter& enemy, const localserver::Fighter* own) {
    // This asks the server. The loop below gives it up to 30 rounds of half a second, about 15
    // seconds, and taps story lines away, since they can hold up the start.
    const auto isInBattle = [this] { return localserver::Battle::of(player()) != nullptr; };
    for (int line = 0; line < 30 && !isInBattle(); ++line) {
        passSeconds(0.5);
        if (isStoryShown())
            tap({480, 300});
    }
    // Both sides must be ready: endNow() below needs the server's battle, and leaveBattle() needs
    // a client that has built its battle view.
    if (!isInBattle() || !passUntil([] { return battleView() && battleView()->btnEndRound; }, 30)) {
        save("sensible-no-battle");
        ADD_FAILURE() << "the battle against " << enemy.name << " must begin";
        return false;
    }
    // The result is calculated before the battle is ended, because endNow() has to be told the
    // winner.
    const bool wins = calculateFight(own ? *own : localserver::fighterOf(player()), enemy);
    // In the arena, the player may be on either side.
    const int side = ModuleManager::model<battle::BattleModel>()->viewerSide();
    // endNow() takes the winning side. The sides are 1 and 2, so 3 - side is the opponent: a
    // viewer on side 2 who loses gives 3 - 2 = 1.
    localserver::Battle::of(player())->endNow(wins ? side : 3 - side);
    leaveBattle();
    return wins;
}

// Both ways of finishing a battle end here. The last screen must appear within passUntil()'s
// default of 60 seconds, and the loop then tries for about 20 more seconds to get out.
void ScreenPlayer::leaveBattle() {
    EXPECT_TRUE(passUntil(isBattleOver));
    passSeconds(2);
    // The last screen of some battles closes by itself.
    for (int wait = 0; wait < 40 && hooks().isInBattle(); ++wait) {
        // The panel may exist before its button is visible, and it may be gone again in the next
        // round, so both are checked each time.
        if (isBattleOver() && battleView()->finishPanel->exitButton->isVisible())
            tap(battleView()->finishPanel->exitButton);
        passSeconds(0.5);
    }
    EXPECT_FALSE(hooks().isInBattle());
    passSeconds(1);
}

// Takes the opponent from the running battle, for callers that don't know him in advance. Without
// a battle it returns false, which looks the same as a defeat.
bool ScreenPlayer::decideBattle(const localserver::Fighter* own) {
    const localserver::Battle* battle = localserver::Battle::of(player());
    if (!battle)
        return false;
    // This is a copy, so the enemy's values don't depend on the battle that endBattleAgainst() is
    // about to end. The battle must contain a simulated fighter.
    const localserver::Fighter enemy = *battle->firstSimulatedFighter();
    return endBattleAgainst(enemy, own);
}

bool ScreenPlayer::watchBattle() {
    constexpr double MAX_SECONDS = 400, BATTLE_MINUTES = 3;
    if (!localserver::Battle::of(player()))
        return false;
    EXPECT_TRUE(passUntil([] { return battleView() && battleView()->btnEndRound; }, 30));
    // While the guide is active, it wants certain taps, so its steps come first. The limit of 40
    // keeps a guide that doesn't advance from blocking the test.
    for (int taps = 0; taps < 40 && isGuided() && !isBattleOver(); ++taps) {
        followGuideOnce();
        passSeconds(0.5);
    }
    // The battle is looked up again, because it may have ended during the guided steps. In that
    // case there is nothing to switch to automatic play.
    if (localserver::Battle* battle = localserver::Battle::of(player()))
        battle->setAutomaticPlay(player(), true);
    // This battle is really played to its end, so it gets 400 seconds instead of the default 60.
    EXPECT_TRUE(passUntil(isBattleOver, MAX_SECONDS));
    // The status must be read before leaveBattle() closes the screen that holds it. A battle that
    // isn't over in time counts as lost.
    const bool wins = isBattleOver() && battleView()->finishPanel->status() == "win";
    countFight(wins);
    passMinutes(BATTLE_MINUTES);
    leaveBattle();
    return wins;
}

// If a sweep is running, its window opens first.
void ScreenPlayer::openMap() {
    returnToCity();
    // Sends the message for the map directly to the scene module instead of searching for a
    // control to tap.
    ModuleManager::tell("scene", "TapNavition", "冒险");
    passSeconds(1.5);
    for (int line = 0; line < 8 && isStoryShown(); ++line) {
        tap({480, 300});
        passSeconds(1);
    }
}

// Works in three stages: it clears away a finished sweep, turns back to the chapter with the
// mission, and taps the mission until the list reports it as selected. It throws if the map or the
// mission can't be found, since a caller could not continue from there.
void ScreenPlayer::selectMission(int mission) {
    openMap();
    for (int attempt = 0; attempt < 8 && (findShown("finish") || !findShown("listNode")); ++attempt) {
        // When the window of the sweep was closed, the map may have closed with it.
        if (!findShown("listNode"))
            openMap();
        // The rewards of a finished sweep are collected before its window is closed. If there is
        // no such button, the press does nothing.
        pressIfReachable("collect");
        passSeconds(1);
        if (findShown("finish"))
            tap(findShown("close"));
        passSeconds(1);
    }
    if (!findShown("listNode")) {
        save("sensible-stuck");
        throw std::runtime_error("the map does not open");
    }
    // Searches only the missions that the list shows now, and returns -1 if the mission is not
    // among them. List and data are fetched on each call, because turning the page changes them.
    const auto indexOfMission = [&] {
        const auto& missions = find<kit::List>("listNode")->dataProvider()->items();
        const auto found =
            std::ranges::find(missions, mission, [](const Value& one) { return one["id"].toInt(); });
        return found == missions.end() ? -1 : static_cast<int>(found - missions.begin());
    };
    // When a new chapter opens, its animation may cover the arrow.
    for (int attempt = 0; attempt < 8 && indexOfMission() < 0; ++attempt) {
        // The search only goes to the left, so the mission must be in the chapter shown first or
        // in one up to eight turns before it.
        if (!pressIfReachable("turn-left"))
            tap({480, 300});
        passSeconds(1);
    }
    auto* missionList = find<kit::List>("listNode");
    if (indexOfMission() < 0) {
        save("sensible-stuck");
        throw std::runtime_error("the map does not show mission " + std::to_string(mission));
    }
    // The rider on the map may still be moving to the newest mission. Then the tap has no effect yet.
    for (int attempt = 0; attempt < 5 && missionList->selectedItem()["id"].toInt() != mission; ++attempt) {
        // The tap is repeated until the selection matches, at most five times.
        tapAndWait(missionList->cellAt(indexOfMission()));
        passSeconds(1);
    }
}

bool ScreenPlayer::fight(int mission) {
    selectMission(mission);
    // When a new chapter opens, a story may appear before the tap reaches the button.
    for (int attempt = 0; attempt < 4 && !localserver::Battle::of(player()); ++attempt) {
        // The press may hit nothing, so the loop goes by the server: it stops when a battle exists
        // there, and gives up after four attempts.
        pressIfReachable("fight");
        passSeconds(1);
        while (isStoryShown()) {
            tap({480, 300});
            passSeconds(1);
        }
    }
    // The limit itself is included: mission 162005 is still watched, and 162006 is calculated. The
    // server must know the mission, because its entry is used without a check.
    const bool wins = mission <= LAST_WATCHED_MISSION
                          ? watchBattle()
                          : endBattleAgainst(localserver::enemyOf(*localserver::missionById(mission)));
    returnToCity();
    expectSameData();
    return wins;
}

// An assistant (助手) always accepts. If none is free, the player invites friends and others.
void ScreenPlayer::invitePartner() {
    // The player himself is one of the people in the room, so a partner is there from two people
    // on. Without a room the answer is false.
    const auto hasPartner = [this] {
        const auto room = localserver::Rooms::of(server()).roomOf(player().id);
        return room && room->people().size() > 1;
    };
    // The partner is checked before each invitation. Once he has come, the remaining tabs are
    // still opened, but nobody else is invited. Each invitation gets five seconds for an answer.
    for (const char* tab : {"助手", "好友", "在线"}) {
        pressIfReachable(tab);
        for (int invitations = 0; invitations < 4 && !hasPartner() && pressIfReachable("邀请"); ++invitations)
            passSeconds(5);
    }
}

bool ScreenPlayer::visitDungeon(int dungeon) {
    openFeature("copy");
    tapAndWait("创建");
    // The list is in the order of the IDs without gaps, so the distance from the first ID is the
    // index: the first dungeon has index 0, the next one 1.
    find<kit::List>("dungeons")->scrollToIndex(dungeon - FIRST_DUNGEON_ID);
    passSeconds(0.5);
    tapAndWait(("dungeon" + std::to_string(dungeon)).c_str());
    tapAndWait(findShown("copyCreateRoomWin/btnConfirm"));
    passSeconds(0.5);
    // The first dungeon is played alone.
    if (dungeon != FIRST_DUNGEON_ID)
        invitePartner();
    tapAndWait("main");
    const CopyData& row = *DataManager::copyMap.at(dungeon);
    const bool wins = endBattleAgainst(localserver::simulatedFighter(row.name, row.level));
    // The cards are turned over only after a victory.
    if (wins)
        turnOverCards();
    returnToCity();
    expectSameData();
    return wins;
}

// Turns over two cards. freeFlipCount() decides whether the second one costs gold. The client turns over the
// rest.
void ScreenPlayer::turnOverCards() {
    auto& row = *ModuleManager::view<copy::CopyView>()->drawCardsWin->belowDrawCardsListCanvas;
    const Ref<Object> listener = make<Object>();
    bool areCardsLaidOut = false;
    row.on("startDrawCards", listener.get(), [&] { areCardsLaidOut = true; });
    // The cards can be tapped once the row reports that they are laid out. After 20 seconds
    // without this signal, the taps follow anyway.
    passUntil([&] { return areCardsLaidOut; }, 20);
    for (const int slot : {1, 4}) {
        tapAndWait(&row.cell(slot));
        passSeconds(1);
    }
    passSeconds(10);
}

// Cards -----------------------------------------------------------------------------------------------------

bool ScreenPlayer::openPack(int pack) {
    openFeature("shop");
    ModuleManager::tell("shop", "showTab", 0);
    passSeconds(0.5);
    // The server's count before and after the tap shows whether a pack was really opened, for
    // example if the player could not pay.
    const int before = localserver::timesDone(player(), localserver::Deed::OpenedPack);
    tapAndWait(pack == SILVER_PACK ? "pack1" : "pack2");
    passSeconds(1.6);
    returnToCity();
    return localserver::timesDone(player(), localserver::Deed::OpenedPack) > before;
}

void ScreenPlayer::fillDeck() {
    returnToCity();
    ModuleManager::tell("CardSet", "Open");
    waitForServer();
    passSeconds(0.5);
    tapAndWait("btnAutoChooseCard");
    // The question may not appear, and pressAll() leaves out what it can't press.
    pressAll({"确 定"});
    passSeconds(0.5);
    returnToCity();
}

bool ScreenPlayer::upgradeCard(int card) {
    openFeature("alchemy");
    ModuleManager::tell("alchemy", "showTab", 1);
    passSeconds(0.7);
    const auto& panel = *find<alchemy::EvolutionWin>("evolutionWin")->cardPanel;
    // The list shows one level and one kind at a time, so the pickers must be set to the card's
    // own level before the search.
    panel.pickers()->select(DataManager::getCardByID(card)->lv, CardPickers::Kind::Soldiers);
    passSeconds(0.3);
    auto* list = panel.list();
    const auto& cards = list->dataProvider()->items();
    const auto found = std::ranges::find(cards, card, [](const Value& one) { return one["id"].toInt(); });
    if (found == cards.end())
        return false;
    drag(showCard(*list, card, list->height() > 400 ? 9 : 6), findShown("evolutionMainCardCanvas"), 0.3);
    waitForServer();
    // The return value says whether the button could be pressed. It is not a check of the card's
    // new state.
    const bool isPaid = pressIfReachable("btnEvolution");
    passSeconds(2);
    returnToCity();
    return isPaid;
}

void ScreenPlayer::decomposeSpareCards() {
    openFeature("alchemy");
    ModuleManager::tell("alchemy", "showTab", 2);
    passSeconds(0.7);
    // By their labels, the first button keeps two of each white or green card, and the second
    // keeps one of each blue, purple or orange card.
    for (const char* spares : {"白绿保二分解", "蓝紫橙保一分解"}) {
        tapAndWait(spares);
        pressAll({"确认分解", "确 定"});
    }
    returnToCity();
}

// Equipment -------------------------------------------------------------------------------------------------

kit::ListCell* ScreenPlayer::scrollToCell(kit::List& list, const Value& piece) {
    // The tid tells two pieces of the same item apart, which item_id could not do.
    const auto& pieces = list.dataProvider()->items();
    const auto found =
        std::ranges::find(pieces, piece["tid"].toInt(), [](const Value& one) { return one["tid"].toInt(); });
    if (found == pieces.end())
        return nullptr;
    const int index = static_cast<int>(found - pieces.begin());
    // The cell is fetched only after scrolling and a short wait, so that it belongs to the piece
    // at its final position.
    list.scrollToIndex(index);
    passSeconds(0.6);
    return list.cellAt(index);
}

void ScreenPlayer::wearPiece(const Value& piece) {
    openFeature("role");
    auto* cell = scrollToCell(*find<kit::List>("listAllItem"), piece);
    ASSERT_TRUE(cell);
    // Two taps without a pause between them act as a double tap, which puts the piece on.
    tap(cell);
    tap(cell);
    waitForServer();
    passSeconds(0.5);
    EXPECT_TRUE(localserver::isWorn(piece));
    returnToCity();
}

void ScreenPlayer::strengthenPiece(const Value& piece) {
    openFeature("smithy");
    auto* cell = scrollToCell(*find<kit::List>("lstEquips"), piece);
    ASSERT_TRUE(cell);
    tap(cell);
    tap(cell);
    waitForServer();
    // At levels 10, 20 and so on, the piece needs a breakthrough (突破) before it can be
    // strengthened further. Level 0 is a multiple of ten too, but starts with normal strokes.
    if (const int level = piece["intensifyLv"].toInt(); level > 0 && level % 10 == 0) {
        tapAndWait("突破");
        pressIfReachable("withSpare");
    } else {
        // The level is read again before each stroke, so `piece` must be the server's own entry.
        // If each stroke adds a level, a piece at 17 stops the loop at 19, and the last press
        // below brings it to 20. From 13, five strokes and the last press lead to 19.
        for (int stroke = 0; stroke < 5 && piece["intensifyLv"].toInt() % 10 != 9; ++stroke)
            if (!pressIfReachable("button_strength"))
                break;
        pressIfReachable("button_strength");
    }
    passSeconds(0.5);
    returnToCity();
}

// The bag ---------------------------------------------------------------------------------------------------

void ScreenPlayer::tidyBag() {
    constexpr int MIN_FREE_SLOTS = 12, MIN_GOLD = 100;
    openFeature("role");
    const localserver::Bag bag(player());
    // Goes through a copy of the list, because using and selling items changes the bag during the
    // loop.
    for (const Value& entry : std::vector(bag.entries().items())) {
        if (isNeeded(entry))
            continue;
        // Using a treasure map or another item may have opened a different window.
        if (!findShown("listAllItem"))
            openFeature("role");
        // An entry that has disappeared from the bag in the meantime has no cell and is left out.
        if (auto* cell = scrollToCell(*find<kit::List>("listAllItem"), entry)) {
            tapAndWait(cell);
            useOrSell(entry);
        }
    }
    openFeature("role");
    pressAll({"arrange"});
    // Ends when 12 slots are free, when no more than 100 gold is left, or when a purchase fails.
    // The last condition prevents an endless loop.
    while (bag.freeSlots() < MIN_FREE_SLOTS && player().number("gold") > MIN_GOLD && buyBagSlots()) {
    }
}

// Returns true for pieces that the player wears or will wear, for a spare piece that the smithy needs, and
// for items that he collects.
bool ScreenPlayer::isNeeded(const Value& entry) {
    const auto kind = DataManager::getItemByID(entry["item_id"].toInt());
    if (const int slot = entry["equip_type"].toInt()) {
        const localserver::Bag bag(player());
        const Value worn = bag.wornItem(slot);
        // The order matters: an empty slot must be ruled out before the worn item is looked up.
        // Spares are counted anew for each entry, so with three of them two are sold, and the last
        // is kept.
        return localserver::isWorn(entry) || worn.isNone() ||
               kind->quality > DataManager::getItemByID(worn["item_id"].toInt())->quality ||
               (worn["item_id"].toInt() == kind->item_id && bag.count(kind->item_id) <= 1);
    }
    // What remains for useOrSell() is forging material, usable items and card pieces.
    return kind->item_type != OwnedItem::FORGING_MATERIAL && kind->item_type < OwnedItem::USABLE &&
           !role::isCardPiece(*kind);
}

// Uses or sells an item whose details are open.
void ScreenPlayer::useOrSell(const Value& entry) {
    const auto kind = DataManager::getItemByID(entry["item_id"].toInt());
    // A piece of equipment that gets here is neither worn nor better than the worn one, so it is
    // sold.
    if (entry["equip_type"].toInt() != 0)
        pressAll({"卖出", "operate", "确 定"});
    else if (kind->item_type == OwnedItem::FORGING_MATERIAL)
        pressAll({"卖出", "最大", "operate"});
    else if (role::findPair(kind->item_id))
        openBoxes(entry);
    else if (isRation(kind->item_id))
        // The player eats until he has the greatest possible stamina.
        for (int left = entry["num"].toInt(); left > 0 && pressIfReachable("btnUse"); --left)
            passSeconds(0.5);
    else if (pressIfReachable("批量使用"))
        pressAll({"最大", "operate"});
    else
        pressAll({"btnUse"});
    closeMessages();
    pressAll({"关闭"});
}

// Opens as many boxes as the player has keys for.
void ScreenPlayer::openBoxes(const Value& boxes) {
    // useOrSell() has already checked that this item has a counterpart, so the result of
    // findPair() is not null here.
    const int keys = localserver::Bag(player()).count(role::findPair(boxes["item_id"].toInt())->counterpart);
    if (keys == 0)
        return;
    pressAll({"批量使用"});
    // The window starts with all boxes. With 7 boxes and 3 keys, four taps bring the number down
    // to 3; with enough keys, no tap is needed.
    for (int number = boxes["num"].toInt(); number > keys; --number)
        pressAll({"fewer"});
    pressAll({"operate"});
}

// Buys more slots for the bag: a tap on a locked slot asks whether the player wants to buy it.
bool ScreenPlayer::buyBagSlots() {
    auto* slotList = find<kit::List>("listAllItem");
    // The slots that the player already has come first in the list, so the search for a locked one
    // starts at this index. An empty slot that he owns also has tid 0 and must not be found.
    // Behind it there must still be a locked slot.
    const int before = player().number("bag_num");
    const auto& slots = slotList->dataProvider()->items();
    const auto lockedSlot = std::find_if(slots.begin() + before, slots.end(),
                                         [](const Value& one) { return one["tid"].toInt() == 0; });
    slotList->scrollToIndex(static_cast<int>(lockedSlot - slots.begin()));
    passSeconds(0.6);
    tapAndWait(slotList->cellAt(static_cast<int>(lockedSlot - slots.begin())));
    pressAll({"确 定"});
    // Wait until the message has disappeared.
    passSeconds(3);
    return player().number("bag_num") > before;
}

// Stamina, sweeps and rewards -------------------------------------------------------------------------------

void ScreenPlayer::sweep(int mission, int count) {
    selectMission(mission);
    // A story may cover the button, so each round either taps the story away or presses the
    // button.
    for (int attempt = 0; attempt < 6 && !findShown("fiveMore"); ++attempt) {
        if (isStoryShown())
            tap({480, 300});
        else
            pressIfReachable("sweep");
        passSeconds(1);
    }
    if (!findShown("fiveMore")) {
        save("sensible-no-sweep");
        return returnToCity();
    }
    // The window opens with the number of the last sweep, so set it to the highest first.
    for (int taps = 0; taps < SweepRules::MAX_SWEEPS / 5; ++taps)
        tap("fiveMore");
    // Each tap takes away one sweep: a count three below the maximum needs three taps, and the
    // maximum itself needs none.
    for (int fewer = SweepRules::MAX_SWEEPS; fewer > count; --fewer)
        tap("fewer");
    tapAndWait("start");
    // Doesn't wait for the sweep to finish. collectSweep() fetches the rewards later.
    returnToCity();
}

// The player may already have collected the rewards on the way to a battle.
void ScreenPlayer::collectSweep() {
    // Stage 0 means that there is no sweep to collect.
    if (player().own("sweep")["stage"].toInt() == 0)
        return;
    openMap();
    // The button may be missing or disabled while the sweep is still running, so the player waits
    // up to 90 seconds for it.
    EXPECT_TRUE(passUntil(
        [] { return findShown<kit::Control>("collect") && findShown<kit::Control>("collect")->isEnabled(); },
        90));
    pressIfReachable("collect");
    passSeconds(1);
    returnToCity();
    expectSameData();
}

// The server keeps the stamina under "order". Only a higher number than before counts as a meal,
// so a plate that can't be pressed gives false.
bool ScreenPlayer::eatMeal() {
    const int before = player().number("order");
    openPage(MEAL_PAGE);
    pressIfReachable("plate");
    passSeconds(0.5);
    returnToCity();
    return player().number("order") > before;
}

bool ScreenPlayer::buyStamina() {
    const int before = player().number("order");
    returnToCity();
    // Asks the map module directly for the purchase window. As with the meal, the server's number
    // decides whether it worked.
    ModuleManager::tell("map", "BuyStamina");
    passSeconds(0.5);
    pressIfReachable("confirm");
    passSeconds(0.5);
    returnToCity();
    return player().number("order") > before;
}
