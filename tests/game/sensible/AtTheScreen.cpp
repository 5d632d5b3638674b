#include "game/sensible/AtTheScreen.h"

#include "engine/core/Background.h"
#include "game/controls/OpenLevels.h"
#include "game/controls/campaign/StoryTalkPopup.h"
#include "game/controls/cards/CardModel.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/modules/alchemy/evolution/EvolutionView.h"
#include "game/modules/battle/finish/FinishScreen.h"
#include "game/modules/map/MapModel.h"
#include "game/records/common/SettingData.h"
#include "game/records/copy/CopyData.h"
#include "game/records/copy/DungeonRules.h"
#include "game/records/map/CampaignRules.h"
#include "kit/Button.h"
#include "localserver/battle/Battle.h"
#include "localserver/campaign/Stages.h"
#include "localserver/people/Others.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Decks.h"
#include "localserver/player/Deeds.h"

using namespace game;
using namespace engine;

namespace {

constexpr int LEVELS_A_PACKAGE = 5;
constexpr int WEEK_PAGE = 1, LEVEL_PAGE = 3, MONTH_PAGE = 30, MEAL_PAGE = 32;

battle::BattleView* battleView() {
    return ModuleManager::view<battle::BattleView>();
}

bool isOver() {
    return battleView() && battleView()->finishPanel;
}

bool isToldAStory() {
    return std::ranges::any_of(kit::PopUps::all(),
                               [](auto& one) { return dynamic_cast<StoryTalkPopup*>(one.get()); });
}

bool isAsked() {
    return !kit::PopUps::all().empty() && dynamic_cast<CustomAlert*>(kit::PopUps::all().back().get());
}

}  // namespace

/// What the main line asks him to try: the deed, and the taps that lead to it from the house's own screen.
struct AtTheScreen::House {
    int level;
    localserver::Deed deed;
    int from;
    const char* feature;
    std::vector<const char*> taps;
    int triesADay = 1;
};

const std::vector<AtTheScreen::House>& AtTheScreen::houses() {
    using localserver::Deed;
    static const std::vector<House> HOUSES{
        {2, Deed::ShookTree, 0, "amining", {"摇一下"}},
        {11, Deed::TurnedLotteryCard, 0, "luckyDraw", {"startDraw", "lottery5"}},
        {11, Deed::FoughtLadder, 0, "rankArena", {"btnRankArena", "挑战"}},
        {16, Deed::ClimbedTower, 5, "tower", {"startFight"}, 5},
        {16, Deed::BoughtFish, 0, "Fish", {"lstFishFry#0", "购 入"}},
        {25, Deed::Divined, 0, "astrology", {"btnAstrology"}},
        {30, Deed::ThrewDie, 0, "passFuns", {"btnDiceStart"}},
        {32, Deed::SentCaravan, 0, "trade", {"btnStart"}},
        {35, Deed::ClimbedSkyCity, 0, "skyCity", {"第一重", "确 定", "challenge"}, 2},
        {38, Deed::WonDeathGame, 0, "deathGame", {"fight"}, 2},
    };
    return HOUSES;
}

AtTheScreen::AtTheScreen() {
    server().switches.allActivities = false;
    server().switches.setTimeOfDay(19 * 60);
}

void AtTheScreen::learn() {
    begin();
    EXPECT_TRUE(goOnTo(17000)) << "he waits at " << lessonStep();
    DataManager::settingData->isShowTearEffect = false;
    spend(10);
    returnToCity();
}

void AtTheScreen::rest(double hours) {
    server().switches.clockShift += hours * 3600;
    restart();
    signIn();
    pickServer();
    EXPECT_TRUE(until([] { return ModuleManager::getModuleByName("scene"); }));
    EXPECT_TRUE(until([] { return !isBusy(); }));
    returnToCity();
}

bool AtTheScreen::hurry(const std::function<bool()>& condition, double seconds) {
    for (double left = seconds; left > 0 && !condition(); left -= 0.1)
        pass(0.1);
    return condition();
}

void AtTheScreen::returnToCity() {
    for (int attempt = 0; attempt < 150; ++attempt) {
        pass(0.5);
        if (isLed())
            obey();
        else if (isToldAStory())
            tap({480, 300});
        else if (isAsked() && isReadable("取消"))
            press(isReadable("成为好友") ? "确 定" : "取消");
        else if (const auto* cross = findShown("close"); cross && attempt % 4 != 3)
            tap(cross);
        else if (ModuleManager::showingWindow() && isFree())
            ModuleManager::closeAllModule();
        else if (!isFree())
            tap({stage().width() / 2, 4});
        else
            return;
    }
    save("sensible-stuck");
    std::string over;
    for (const auto& popUp : kit::PopUps::all())
        over += " " + popUp->name() + "(" + typeid(*popUp).name() + ")";
    throw std::runtime_error("he does not get back to the city, for" + over);
}

void AtTheScreen::enterHouse(const char* feature) {
    returnToCity();
    open(feature);
    pass(0.5);
}

bool AtTheScreen::pressIfThere(const char* name) {
    const auto* button = findShown<kit::Control>(name);
    if (!button || !button->isEnabled())
        return false;
    press(button);
    return true;
}

void AtTheScreen::agree() {
    if (isReadable("确 定"))
        press("确 定");
}

void AtTheScreen::claimAll() {
    for (int claims = 0; claims < 40 && pressIfThere("claim"); ++claims) {
        pass(0.3);
        dismiss();
    }
}

void AtTheScreen::visitHouses() {
    for (const House& house : houses())
        if (level() >= house.level && localserver::timesDone(player(), house.deed, house.from) == 0 &&
            visitsToday[house.feature] < house.triesADay) {
            ++visitsToday[house.feature];
            visit(house);
        }
    if (level() >= openLevel("地下王城") &&
        localserver::timesDone(player(), localserver::Deed::DugUnderground) == 0)
        digUnderground();
    if (level() >= openLevel("军团") && player().number("family_id") == 0 && ++visitsToday["corps"] == 1)
        joinGuild();
}

void AtTheScreen::digUnderground() {
    enterHouse("downCity");
    for (const Point cell : {Point{207, 207}, {269, 207}, {331, 269}}) {
        tap(cell);
        pass(1.5);
    }
    use("downCity");
    returnToCity();
}

void AtTheScreen::joinGuild() {
    enterHouse("corps");
    if (isReadable("申请加入"))
        press("申请加入");
    pass(10);
    use("corps");
    returnToCity();
}

void AtTheScreen::visit(const House& house) {
    enterHouse(house.feature);
    for (const char* place : house.taps) {
        if (const auto* found = newGuide::NewGuideController::locate(place))
            press(found);
        else if (isReadable(place))
            press(place);
        pass(2);
    }
    if (const localserver::Battle* battle = localserver::Battle::of(player()))
        endBattle(*battle->computerFighter());
    else
        spend(2);
    use(house.feature);
    returnToCity();
    expectAgreement();
}

void AtTheScreen::openPage(int activity) {
    returnToCity();
    ModuleManager::tell("activities", "showActivity", activity);
    open("activities");
    pass(1);
}

// Battles ---------------------------------------------------------------------------------------------------

bool AtTheScreen::endBattle(const localserver::Fighter& enemy) {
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
    const bool wins = decideFight(enemy);
    localserver::Battle::of(player())->decide(wins ? 1 : 2);
    EXPECT_TRUE(hurry(isOver));
    pass(2);
    // The last screen of some battles goes by itself.
    for (int wait = 0; wait < 40 && hooks().isInBattle(); ++wait) {
        if (isOver() && battleView()->finishPanel->exitButton->isVisible())
            tap(battleView()->finishPanel->exitButton);
        pass(0.5);
    }
    EXPECT_FALSE(hooks().isInBattle());
    pass(1);
    use(wins ? "victories" : "defeats");
    return wins;
}

// A sweep that is under way shows itself first.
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
        // The cross of the sweep's window may have closed the map too.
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
    if (placeOf() < 0) {
        pressIfThere("turn-left");
        pass(1);
    }
    auto* road = find<kit::List>("listNode");
    if (placeOf() < 0)
        throw std::runtime_error("the map does not show stage " + std::to_string(stage));
    if (road->selectedItem()["id"].toInt() != stage)
        press(road->cellAt(placeOf()));
}

bool AtTheScreen::fight(int stage) {
    choose(stage);
    // A new chapter's opening may come between the finger and the button.
    for (int attempt = 0; attempt < 4 && !localserver::Battle::of(player()); ++attempt) {
        pressIfThere("fight");
        pass(1);
        while (isToldAStory()) {
            tap({480, 300});
            pass(1);
        }
    }
    const bool wins = endBattle(localserver::enemyOf(*localserver::stageOf(stage)));
    returnToCity();
    expectAgreement();
    return wins;
}

bool AtTheScreen::visitDungeon(int dungeon) {
    enterHouse("copy");
    press("创建");
    press(("dungeon" + std::to_string(dungeon)).c_str());
    press(findShown("copyCreateRoomWin/btnConfirm"));
    pass(0.5);
    if (dungeon != FIRST_DUNGEON) {
        // Others may say no; an assistant never does.
        press("助手");
        press("邀请");
        pass(5);
    }
    press("main");
    const CopyData& row = *DataManager::copyMap.at(dungeon);
    const bool wins = endBattle(localserver::computer(row.name, row.level));
    if (wins)
        pass(20);
    use("dungeons");
    returnToCity();
    expectAgreement();
    return wins;
}

// Cards -----------------------------------------------------------------------------------------------------

bool AtTheScreen::openPack(int pack) {
    enterHouse("shop");
    ModuleManager::tell("shop", "showTab", 0);
    pass(0.5);
    const int before = localserver::timesDone(player(), localserver::Deed::OpenedPack);
    press(pack == SILVER_PACK ? "pack1" : "pack2");
    pass(1.6);
    use(pack == SILVER_PACK ? "silver packs" : "gold packs");
    returnToCity();
    return localserver::timesDone(player(), localserver::Deed::OpenedPack) > before;
}

void AtTheScreen::fillDeck() {
    returnToCity();
    ModuleManager::tell("CardSet", "Open");
    settle();
    pass(0.5);
    press("btnAutoChooseCard");
    agree();
    pass(0.5);
    use("decks");
    returnToCity();
}

bool AtTheScreen::upgrade(int card) {
    enterHouse("alchemy");
    ModuleManager::tell("alchemy", "showTab", 1);
    pass(0.7);
    const auto kind = DataManager::getCardByID(card);
    const auto& panel = *find<alchemy::EvolutionWin>("evolutionWin")->cards;
    panel.pickers()->select(kind->lv,
                            kind->isSkill ? CardPickers::Kind::Spells : CardPickers::Kind::Soldiers);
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
    use("upgrades");
    returnToCity();
    return isPaid;
}

void AtTheScreen::dissolveSpares() {
    enterHouse("alchemy");
    ModuleManager::tell("alchemy", "showTab", 2);
    pass(0.7);
    press("白绿保二分解");
    press("确认分解");
    pass(1);
    agree();
    pass(1);
    returnToCity();
}

// Equipment -------------------------------------------------------------------------------------------------

void AtTheScreen::wear(const Value& piece) {
    enterHouse("role");
    auto* bag = find<kit::List>("listAllItem");
    const auto& places = bag->dataProvider()->items();
    const auto found =
        std::ranges::find(places, piece["tid"].toInt(), [](const Value& one) { return one["tid"].toInt(); });
    ASSERT_NE(found, places.end());
    const int index = static_cast<int>(found - places.begin());
    bag->scrollToIndex(index);
    pass(0.3);
    tap(bag->cellAt(index));
    tap(bag->cellAt(index));
    settle();
    pass(0.5);
    EXPECT_TRUE(localserver::isWorn(piece));
    use("worn");
    returnToCity();
}

void AtTheScreen::strengthen(const Value& piece) {
    enterHouse("smithy");
    auto* pieces = find<kit::List>("lstEquips");
    const auto& places = pieces->dataProvider()->items();
    const auto found =
        std::ranges::find(places, piece["tid"].toInt(), [](const Value& one) { return one["tid"].toInt(); });
    ASSERT_NE(found, places.end());
    const int index = static_cast<int>(found - places.begin());
    pieces->scrollToIndex(index);
    pass(0.3);
    tap(pieces->cellAt(index));
    tap(pieces->cellAt(index));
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
    use("strengthened");
    pass(0.5);
    returnToCity();
}

// Stamina, sweeps and rewards -------------------------------------------------------------------------------

void AtTheScreen::sweep(int stage, int count) {
    choose(stage);
    press("sweep");
    // It opens with the number of the last time.
    for (int fives = 0; fives < Sweep::MOST / 5; ++fives)
        tap("fiveMore");
    for (int fewer = Sweep::MOST; fewer > count; --fewer)
        tap("fewer");
    press("start");
    use("sweeps");
    returnToCity();
}

// Unless he has already met it on his way to a fight.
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

void AtTheScreen::claim() {
    visitHouses();
    if (level() / LEVELS_A_PACKAGE > levelCollected / LEVELS_A_PACKAGE)
        collectForLevels();
    enterHouse("task");
    for (int tasks = 0; tasks < 10 && pressIfThere("btnTaskReward"); ++tasks) {
        pass(0.5);
        dismiss();
        use("tasks");
    }
    returnToCity();
    expectAgreement();
}

void AtTheScreen::beginDay() {
    visitsToday.clear();
    for (const int page : {WEEK_PAGE, MONTH_PAGE}) {
        openPage(page);
        claimAll();
    }
    collectForLevels();
    returnToCity();
    spend(3);
    expectAgreement();
}

void AtTheScreen::collectForLevels() {
    levelCollected = level();
    openPage(LEVEL_PAGE);
    claimAll();
    for (const char* feature : {"provisions", "achievement"}) {
        enterHouse(feature);
        claimAll();
    }
}

void AtTheScreen::expectAgreement() {
    // What has just been paid may still be on its way.
    constexpr const char* PURSES[] = {"silver", "gold",  "gold_ticket", "medal",  "sum_score",
                                      "order",  "level", "exp",         "max_exp"};
    const auto agrees = [this](const char* field) {
        return DataManager::userData->get(field).toInt() == player().number(field);
    };
    for (const char* field : PURSES)
        EXPECT_TRUE(hurry([&] { return agrees(field); }, 3))
            << field << " after " << minutesPlayed() << " minutes";
    std::map<int, int> onClient, onServer;
    for (const auto& [id, card] : CardModel::instance().cardMap)
        onClient[id] = card->num;
    for (const Value& entry : localserver::holdings(player()))
        onServer[entry["cid"].toInt()] = entry["num"].toInt();
    EXPECT_EQ(onClient, onServer) << "his cards, by id";
}
