// What the test player does for the campaign, in dungeons, with his cards and with his equipment.
#include "game/manager/DataManager.h"
#include "game/modules/alchemy/evolution/EvolutionView.h"
#include "game/modules/battle/finish/FinishScreen.h"
#include "game/modules/copy/CopyView.h"
#include "game/modules/role/ItemKinds.h"
#include "game/records/copy/CopyData.h"
#include "game/records/copy/DungeonRules.h"
#include "game/records/map/CampaignRules.h"
#include "game/sensible/AtTheScreen.h"
#include "kit/Button.h"
#include "localserver/battle/Battle.h"
#include "localserver/campaign/Stages.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Deeds.h"
#include "localserver/rooms/Rooms.h"

using namespace game;
using namespace engine;

namespace {

constexpr int MEAL_PAGE = 27;
/// In this mission, the guide explains how to let the server play.
constexpr int STAGE_OF_AUTO = 162005;

bool isRation(int item) {
    constexpr int RATIONS[] = {1111071, 1111087, 1111104, 1111105, 1111198, 1111199};
    return std::ranges::count(RATIONS, item) > 0;
}

battle::BattleView* battleView() {
    return ModuleManager::view<battle::BattleView>();
}

bool isOver() {
    return battleView() && battleView()->finishPanel;
}

}  // namespace

// Battles ---------------------------------------------------------------------------------------------------

bool AtTheScreen::endBattle(const localserver::Fighter& enemy, const localserver::Fighter* own) {
    const auto isInBattle = [this] { return localserver::Battle::of(player()) != nullptr; };
    for (int line = 0; line < 30 && !isInBattle(); ++line) {
        pass(0.5);
        if (isToldAStory())
            tap({480, 300});
    }
    if (!isInBattle() || !hurry([] { return battleView() && battleView()->btnEndRound; }, 30)) {
        save("sensible-no-battle");
        ADD_FAILURE() << "the battle against " << enemy.name << " does not begin";
        return false;
    }
    const bool wins = decideFight(own ? *own : localserver::fighterOf(player()), enemy);
    // In the arena, the player may be on either side.
    const int side = ModuleManager::model<battle::BattleModel>()->ownSide();
    localserver::Battle::of(player())->decide(wins ? side : 3 - side);
    leaveBattle();
    return wins;
}

void AtTheScreen::leaveBattle() {
    EXPECT_TRUE(hurry(isOver));
    pass(2);
    // The last screen of some battles closes by itself.
    for (int wait = 0; wait < 40 && hooks().isInBattle(); ++wait) {
        if (isOver() && battleView()->finishPanel->exitButton->isVisible())
            tap(battleView()->finishPanel->exitButton);
        pass(0.5);
    }
    EXPECT_FALSE(hooks().isInBattle());
    pass(1);
}

bool AtTheScreen::fightOn(const localserver::Fighter* own) {
    const localserver::Battle* battle = localserver::Battle::of(player());
    if (!battle)
        return false;
    const localserver::Fighter enemy = *battle->computerFighter();
    return endBattle(enemy, own);
}

bool AtTheScreen::watchFight() {
    constexpr double LONGEST = 400, MINUTES = 3;
    if (!localserver::Battle::of(player()))
        return false;
    EXPECT_TRUE(hurry([] { return battleView() && battleView()->btnEndRound; }, 30));
    for (int taps = 0; taps < 40 && isLed() && !isOver(); ++taps) {
        obey();
        pass(0.5);
    }
    if (localserver::Battle* battle = localserver::Battle::of(player()))
        battle->setAuto(player(), true);
    EXPECT_TRUE(hurry(isOver, LONGEST));
    const bool wins = isOver() && battleView()->finishPanel->status() == "win";
    countFight(wins);
    spend(MINUTES);
    leaveBattle();
    return wins;
}

// If a sweep is running, its window opens first.
void AtTheScreen::openMap() {
    returnToCity();
    ModuleManager::tell("scene", "TapNavition", "冒险");
    pass(1.5);
    for (int line = 0; line < 8 && isToldAStory(); ++line) {
        tap({480, 300});
        pass(1);
    }
}

void AtTheScreen::choose(int stage) {
    openMap();
    for (int attempt = 0; attempt < 8 && (findShown("finish") || !findShown("listNode")); ++attempt) {
        // When the window of the sweep was closed, the map may have closed with it.
        if (!findShown("listNode"))
            openMap();
        pressIfThere("collect");
        pass(1);
        if (findShown("finish"))
            tap(findShown("close"));
        pass(1);
    }
    if (!findShown("listNode")) {
        save("sensible-stuck");
        throw std::runtime_error("the map does not open");
    }
    const auto placeOf = [&] {
        const auto& stages = find<kit::List>("listNode")->dataProvider()->items();
        const auto found =
            std::ranges::find(stages, stage, [](const Value& one) { return one["id"].toInt(); });
        return found == stages.end() ? -1 : static_cast<int>(found - stages.begin());
    };
    // When a new chapter opens, its animation may cover the arrow.
    for (int attempt = 0; attempt < 8 && placeOf() < 0; ++attempt) {
        if (!pressIfThere("turn-left"))
            tap({480, 300});
        pass(1);
    }
    auto* road = find<kit::List>("listNode");
    if (placeOf() < 0) {
        save("sensible-stuck");
        throw std::runtime_error("the map does not show stage " + std::to_string(stage));
    }
    // The horse may still be moving to the newest mission. Then the tap has no effect yet.
    for (int attempt = 0; attempt < 5 && road->selectedItem()["id"].toInt() != stage; ++attempt) {
        press(road->cellAt(placeOf()));
        pass(1);
    }
}

bool AtTheScreen::fight(int stage) {
    choose(stage);
    // When a new chapter opens, a story may appear before the tap reaches the button.
    for (int attempt = 0; attempt < 4 && !localserver::Battle::of(player()); ++attempt) {
        pressIfThere("fight");
        pass(1);
        while (isToldAStory()) {
            tap({480, 300});
            pass(1);
        }
    }
    const bool wins =
        stage <= STAGE_OF_AUTO ? watchFight() : endBattle(localserver::enemyOf(*localserver::stageOf(stage)));
    returnToCity();
    expectAgreement();
    return wins;
}

// An assistant (助手) always accepts. But a player with the highest level finds no assistant, so he also asks
// friends and others.
void AtTheScreen::findPartner() {
    const auto hasPartner = [this] {
        const auto room = localserver::Rooms::of(server()).roomOf(player().id);
        return room && room->people().size() > 1;
    };
    for (const char* who : {"助手", "好友", "在线"}) {
        pressIfThere(who);
        for (int asked = 0; asked < 4 && !hasPartner() && pressIfThere("邀请"); ++asked)
            pass(5);
    }
}

bool AtTheScreen::visitDungeon(int dungeon) {
    enterHouse("copy");
    press("创建");
    find<kit::List>("dungeons")->scrollToIndex(dungeon - FIRST_DUNGEON);
    pass(0.5);
    press(("dungeon" + std::to_string(dungeon)).c_str());
    press(findShown("copyCreateRoomWin/btnConfirm"));
    pass(0.5);
    if (dungeon != FIRST_DUNGEON)
        findPartner();
    press("main");
    const CopyData& row = *DataManager::copyMap.at(dungeon);
    const bool wins = endBattle(localserver::computer(row.name, row.level));
    if (wins)
        drawCards();
    returnToCity();
    expectAgreement();
    return wins;
}

// The player can turn over two cards for free. The client turns over the rest.
void AtTheScreen::drawCards() {
    auto& row = *ModuleManager::view<copy::CopyView>()->drawCardsWin->belowDrawCardsListCanvas;
    const Ref<Object> ear = make<Object>();
    bool areLaid = false;
    row.on("startDrawCards", ear.get(), [&] { areLaid = true; });
    hurry([&] { return areLaid; }, 20);
    for (const int slot : {1, 4}) {
        press(&row.cell(slot));
        pass(1);
    }
    pass(10);
}

// Cards -----------------------------------------------------------------------------------------------------

bool AtTheScreen::openPack(int pack) {
    enterHouse("shop");
    ModuleManager::tell("shop", "showTab", 0);
    pass(0.5);
    const int before = localserver::timesDone(player(), localserver::Deed::OpenedPack);
    press(pack == SILVER_PACK ? "pack1" : "pack2");
    pass(1.6);
    returnToCity();
    return localserver::timesDone(player(), localserver::Deed::OpenedPack) > before;
}

void AtTheScreen::fillDeck() {
    returnToCity();
    ModuleManager::tell("CardSet", "Open");
    settle();
    pass(0.5);
    press("btnAutoChooseCard");
    follow({"确 定"});
    pass(0.5);
    returnToCity();
}

bool AtTheScreen::upgrade(int card) {
    enterHouse("alchemy");
    ModuleManager::tell("alchemy", "showTab", 1);
    pass(0.7);
    const auto& panel = *find<alchemy::EvolutionWin>("evolutionWin")->cards;
    panel.pickers()->select(DataManager::getCardByID(card)->lv, CardPickers::Kind::Soldiers);
    pass(0.3);
    auto* list = panel.list();
    const auto& cards = list->dataProvider()->items();
    const auto found = std::ranges::find(cards, card, [](const Value& one) { return one["id"].toInt(); });
    if (found == cards.end())
        return false;
    drag(tile(*list, card, list->height() > 400 ? 9 : 6), findShown("evolutionMainCardCanvas"), 0.3);
    settle();
    const bool isPaid = pressIfThere("btnEvolution");
    pass(2);
    returnToCity();
    return isPaid;
}

void AtTheScreen::dissolveSpares() {
    enterHouse("alchemy");
    ModuleManager::tell("alchemy", "showTab", 2);
    pass(0.7);
    for (const char* spares : {"白绿保二分解", "蓝紫橙保一分解"}) {
        press(spares);
        follow({"确认分解", "确 定"});
    }
    returnToCity();
}

// Equipment -------------------------------------------------------------------------------------------------

kit::ListCell* AtTheScreen::cellOf(kit::List& places, const Value& piece) {
    const auto& all = places.dataProvider()->items();
    const auto found =
        std::ranges::find(all, piece["tid"].toInt(), [](const Value& one) { return one["tid"].toInt(); });
    if (found == all.end())
        return nullptr;
    const int place = static_cast<int>(found - all.begin());
    places.scrollToIndex(place);
    pass(0.6);
    return places.cellAt(place);
}

void AtTheScreen::wear(const Value& piece) {
    enterHouse("role");
    auto* cell = cellOf(*find<kit::List>("listAllItem"), piece);
    ASSERT_TRUE(cell);
    tap(cell);
    tap(cell);
    settle();
    pass(0.5);
    EXPECT_TRUE(localserver::isWorn(piece));
    returnToCity();
}

void AtTheScreen::strengthen(const Value& piece) {
    enterHouse("smithy");
    auto* cell = cellOf(*find<kit::List>("lstEquips"), piece);
    ASSERT_TRUE(cell);
    tap(cell);
    tap(cell);
    settle();
    if (const int level = piece["intensifyLv"].toInt(); level > 0 && level % 10 == 0) {
        press("突破");
        pressIfThere("withSpare");
    } else {
        for (int stroke = 0; stroke < 5 && piece["intensifyLv"].toInt() % 10 != 9; ++stroke)
            if (!pressIfThere("button_strength"))
                break;
        pressIfThere("button_strength");
    }
    pass(0.5);
    returnToCity();
}

// The bag ---------------------------------------------------------------------------------------------------

void AtTheScreen::tidyBag() {
    constexpr int PLACES_WANTED = 12, GOLD_TO_SPARE = 100;
    enterHouse("role");
    const localserver::Bag bag(player());
    for (const Value& entry : std::vector(bag.entries().items())) {
        if (isNeeded(entry))
            continue;
        // Using a treasure map or another item may have opened a different window.
        if (!findShown("listAllItem"))
            enterHouse("role");
        if (auto* cell = cellOf(*find<kit::List>("listAllItem"), entry)) {
            press(cell);
            useOrSell(entry);
        }
    }
    enterHouse("role");
    follow({"arrange"});
    while (bag.room() < PLACES_WANTED && player().number("gold") > GOLD_TO_SPARE && buyPlaces()) {
    }
}

// Returns true for pieces that the player wears or will wear, for a spare piece that the smithy needs, and
// for items that he collects.
bool AtTheScreen::isNeeded(const Value& entry) {
    const auto kind = DataManager::getItemByID(entry["item_id"].toInt());
    if (const int place = entry["equip_type"].toInt()) {
        const localserver::Bag bag(player());
        const Value worn = bag.worn(place);
        return localserver::isWorn(entry) || worn.isNone() ||
               kind->quality > DataManager::getItemByID(worn["item_id"].toInt())->quality ||
               (worn["item_id"].toInt() == kind->item_id && bag.count(kind->item_id) <= 1);
    }
    return kind->item_type != OwnedItem::FORGING_MATERIAL && kind->item_type < role::USABLE &&
           !role::isCardPiece(*kind);
}

// Uses or sells an item whose details are open.
void AtTheScreen::useOrSell(const Value& entry) {
    const auto kind = DataManager::getItemByID(entry["item_id"].toInt());
    if (entry["equip_type"].toInt() != 0)
        follow({"卖出", "operate", "确 定"});
    else if (kind->item_type == OwnedItem::FORGING_MATERIAL)
        follow({"卖出", "最大", "operate"});
    else if (role::pairOf(kind->item_id))
        openBoxes(entry);
    else if (isRation(kind->item_id))
        // The player eats until he has the greatest possible stamina.
        for (int left = entry["num"].toInt(); left > 0 && pressIfThere("btnUse"); --left)
            pass(0.5);
    else if (pressIfThere("批量使用"))
        follow({"最大", "operate"});
    else
        follow({"btnUse"});
    dismiss();
    follow({"关闭"});
}

// Opens as many boxes as the player has keys for.
void AtTheScreen::openBoxes(const Value& boxes) {
    const int keys = localserver::Bag(player()).count(role::pairOf(boxes["item_id"].toInt())->partner);
    if (keys == 0)
        return;
    follow({"批量使用"});
    for (int number = boxes["num"].toInt(); number > keys; --number)
        follow({"fewer"});
    follow({"operate"});
}

// Buys more slots for the bag: a tap on a locked slot asks whether the player wants to buy it.
bool AtTheScreen::buyPlaces() {
    auto* places = find<kit::List>("listAllItem");
    const int before = player().number("bag_num");
    const auto& all = places->dataProvider()->items();
    const auto empty = std::find_if(all.begin() + before, all.end(),
                                    [](const Value& one) { return one["tid"].toInt() == 0; });
    places->scrollToIndex(static_cast<int>(empty - all.begin()));
    pass(0.6);
    press(places->cellAt(static_cast<int>(empty - all.begin())));
    follow({"确 定"});
    // Wait until the message has disappeared.
    pass(3);
    return player().number("bag_num") > before;
}

// Stamina, sweeps and rewards -------------------------------------------------------------------------------

void AtTheScreen::sweep(int stage, int count) {
    choose(stage);
    for (int attempt = 0; attempt < 6 && !findShown("fiveMore"); ++attempt) {
        if (isToldAStory())
            tap({480, 300});
        else
            pressIfThere("sweep");
        pass(1);
    }
    if (!findShown("fiveMore")) {
        save("sensible-no-sweep");
        return returnToCity();
    }
    // The window opens with the number of the last sweep, so set it to the highest first.
    for (int fives = 0; fives < Sweep::MOST / 5; ++fives)
        tap("fiveMore");
    for (int fewer = Sweep::MOST; fewer > count; --fewer)
        tap("fewer");
    press("start");
    returnToCity();
}

// The player may already have collected the rewards on the way to a battle.
void AtTheScreen::collectSweep() {
    if (player().own("sweep")["stage"].toInt() == 0)
        return;
    openMap();
    EXPECT_TRUE(hurry(
        [] { return findShown<kit::Control>("collect") && findShown<kit::Control>("collect")->isEnabled(); },
        90));
    pressIfThere("collect");
    pass(1);
    returnToCity();
    expectAgreement();
}

bool AtTheScreen::eat() {
    const int before = player().number("order");
    openPage(MEAL_PAGE);
    pressIfThere("plate");
    pass(0.5);
    returnToCity();
    return player().number("order") > before;
}

bool AtTheScreen::buyStamina() {
    const int before = player().number("order");
    returnToCity();
    ModuleManager::tell("map", "BuyStamina");
    pass(0.5);
    pressIfThere("confirm");
    pass(0.5);
    returnToCity();
    return player().number("order") > before;
}
