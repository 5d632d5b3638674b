// How the test player moves through the city, and which features he visits from day to day.
#include "game/sensible/AtTheScreen.h"

#include "game/controls/campaign/StoryTalkPopup.h"
#include "game/controls/cards/CardModel.h"
#include "game/controls/windows/BaseAlert.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/net/Reply.h"
#include "game/records/common/ItemData.h"
#include "game/records/common/SettingData.h"
#include "game/sensible/Errands.h"
#include "kit/Button.h"
#include "localserver/Calendar.h"
#include "localserver/player/Decks.h"

using namespace game;
using namespace engine;

namespace {

constexpr int LEVELS_A_PACKAGE = 5;
constexpr int WEEK_PAGE = 1, LEVEL_PAGE = 3, MONTH_PAGE = 30;
/// The player begins to spend real money on this day, when he knows the game well. From then on he does it
/// every second day.
constexpr int PAYS_FROM_DAY = 24, PAYS_EVERY = 2;
constexpr double AN_ERRAND = 0.5;
constexpr int WEEK = 7, MIDNIGHT = 24 * 60;
/// Features that a player does not visit himself: the first two are always active, and the third is for
/// finding faults.
constexpr std::string_view UNASKED[] = {"scene", "downloadRes", "Logger"};

bool isAsked() {
    return !kit::PopUps::all().empty() && dynamic_cast<CustomAlert*>(kit::PopUps::all().back().get());
}

Value numbersOf(const std::map<std::string, int>& numbers) {
    Value object = Value::object();
    for (const auto& [name, number] : numbers)
        object.set(name, number);
    return object;
}

std::map<std::string, int> numbersIn(const Value& object) {
    std::map<std::string, int> numbers;
    for (const auto& [name, number] : object.members())
        numbers[std::string(name)] = number.toInt();
    return numbers;
}

}  // namespace

AtTheScreen::AtTheScreen() {
    server().switches.allActivities = false;
    server().switches.setTimeOfDay(COMES_AT);
    listen();
}

void AtTheScreen::listen() {
    for (const Use& one : uses())
        bend(one.dest, one.cmd, [this, one](const Value& reply) {
            if (!Reply(reply, {}).accepted())
                return;
            use(one.what);
            usedOn[one.what] = today;
        });
}

void AtTheScreen::learn() {
    begin();
    EXPECT_TRUE(goOnTo(17000)) << "he waits at " << lessonStep();
    DataManager::settingData->isShowTearEffect = false;
    keepPictures();
    spend(10);
    returnToCity();
}

void AtTheScreen::signInAgain() {
    ++today;
    restart();
    enter();
}

void AtTheScreen::enter() {
    signIn();
    pickServer();
    EXPECT_TRUE(until([] { return ModuleManager::getModuleByName("scene"); }));
    EXPECT_TRUE(until([] { return !isBusy(); }));
    DataManager::settingData->isShowTearEffect = false;
    keepPictures();
    returnToCity();
}

Value AtTheScreen::keep() {
    Value kept = keepCount();
    kept.set("day", today);
    kept.set("clock", localserver::secondsNow(server()));
    kept.set("levelCollected", levelCollected);
    kept.set("tried", numbersOf(tried));
    kept.set("usedOn", numbersOf(usedOn));
    return kept;
}

void AtTheScreen::comeBack(const Value& kept) {
    takeCount(kept);
    today = kept["day"].toInt();
    levelCollected = kept["levelCollected"].toInt();
    tried = numbersIn(kept["tried"]);
    usedOn = numbersIn(kept["usedOn"]);
    server().switches.clockShift += kept["clock"].toInt() - localserver::secondsNow(server());
}

// Keeps the pictures loaded. Otherwise each window would load its pictures again, which took most of the time
// in a month's run.
void AtTheScreen::keepPictures() {
    if (!shelf->isOnStage())
        stage().addAt(shelf, 0);
    for (const char* atlas :
         {"achievement", "activities",   "aquarium",  "arena",    "arenaRank", "arenaSelect",
          "battle",      "battleEffect", "battleHD",  "caravan",  "cauldron",  "deathGame",
          "divination",  "effect2",      "explore",   "guild",    "lights",    "loginRaward7Day",
          "luckyDraw",   "miner",        "moneyTree", "passFuns", "role",      "rooms",
          "shop",        "skyCity",      "smithy",    "task",     "tower",     "undertomb",
          "wishingWell", "worldMap"})
        Atlases::keepFor(shelf.get(), atlas);
}

std::vector<std::string> AtTheScreen::neverUsed() const {
    std::vector<std::string> names = ModuleManager::offered();
    std::erase_if(names, [&](const std::string& name) {
        return usedOn.contains(name) || std::ranges::count(UNASKED, name) > 0;
    });
    return names;
}

// Moving through the city -----------------------------------------------------------------------------------

bool AtTheScreen::hurry(const std::function<bool()>& condition, double seconds) {
    for (double left = seconds; left > 0 && !condition(); left -= 0.1)
        pass(0.1);
    return condition();
}

bool AtTheScreen::isToldAStory() {
    return std::ranges::any_of(kit::PopUps::all(),
                               [](auto& one) { return dynamic_cast<StoryTalkPopup*>(one.get()); });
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
        else if (const auto* shut = reachable("关闭"))
            tap(shut);
        else if (const auto* cross = findShown("close"); cross && attempt % 4 != 3)
            tap(cross);
        // Some pop-ups have no cross but only one button, for example the message about a find on the way.
        else if (const auto* button = attempt % 4 == 3 ? reachable("确定") : nullptr)
            tap(button);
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

void AtTheScreen::openPage(int activity) {
    returnToCity();
    ModuleManager::tell("activities", "showActivity", activity);
    open("activities");
    pass(1);
}

const kit::Control* AtTheScreen::reachable(const std::string& place) {
    const auto isReachable = [this](const DisplayObject* object) {
        const auto* control = dynamic_cast<const kit::Control*>(object);
        if (!control || !control->isEnabled() || !control->isOnStage())
            return false;
        const Point middle = control->toStage(control->contentBounds().centre());
        const DisplayObject* hit =
            stage().contentBounds().contains(middle) ? stage().hitTest(middle) : nullptr;
        while (hit && hit != control)
            hit = hit->parent();
        return hit != nullptr;
    };
    const kit::Control* found = nullptr;
    if (place.find_first_of("#/") != place.npos) {
        const auto* object = newGuide::NewGuidePointer::locate(place);
        return isReachable(object) ? dynamic_cast<const kit::Control*>(object) : nullptr;
    }
    // Of several controls, the last one is the topmost. But if they are cells of the same list, take the
    // first.
    const auto search = [&](const auto& again, const Container& below) -> void {
        for (const auto& child : below.children()) {
            if (!child->isVisible())
                continue;
            const auto* button = dynamic_cast<const kit::Button*>(child.get());
            const bool isIt = child->name() == place || (button && button->label() == place);
            if (isIt && (!found || found->parent()->parent() != child->parent()->parent()) &&
                isReachable(child.get()))
                found = dynamic_cast<const kit::Control*>(child.get());
            else if (const auto* inner = dynamic_cast<const Container*>(child.get()))
                again(again, *inner);
        }
    };
    search(search, stage());
    return found;
}

// A new pop-up ignores taps at first, and a short message may cover the control. So wait a moment.
bool AtTheScreen::pressIfThere(const std::string& place) {
    const auto isMessage = [] {
        return !isFree() && dynamic_cast<BaseAlert*>(kit::PopUps::all().back().get());
    };
    awaitPopUps();
    const kit::Control* control = reachable(place);
    for (int wait = 0; !control && (wait < 1 || (wait < 6 && isMessage())); ++wait) {
        pass(0.5);
        control = reachable(place);
    }
    if (control)
        press(control);
    return control != nullptr;
}

void AtTheScreen::follow(const std::vector<std::string>& taps) {
    for (const std::string& place : taps) {
        pressIfThere(place);
        pass(1);
    }
}

// Returns true if the player has this hero in any grade. A second card is useless, because a deck can only
// contain one.
bool AtTheScreen::hasHero(int card) {
    constexpr int GRADES = 10;
    const auto& cards = CardModel::instance().cardMap;
    const auto held = cards.lower_bound(card);
    return held != cards.end() && held->first < card + GRADES &&
           held->second->isHero() == CardItemData::IS_HERO;
}

bool AtTheScreen::buyBest(int purse, const std::set<int>& needed) {
    auto* shelf = findShown<kit::List>("shopList");
    if (!shelf || !shelf->dataProvider())
        return false;
    const auto& articles = shelf->dataProvider()->items();
    const auto worthOf = [&](const Value& one) {
        const int price = one["need_money"].toInt(), id = one["item_id"].toInt();
        const auto item = DataManager::itemMap.find(id);
        const bool isUseful =
            item == DataManager::itemMap.end() ? !hasHero(id) : item->second->use_level <= level();
        return price > purse || !isUseful ? 0 : needed.contains(id) ? purse + price : price;
    };
    const auto best = std::ranges::max_element(articles, {}, worthOf);
    if (best == articles.end() || worthOf(*best) == 0)
        return false;
    const int place = static_cast<int>(best - articles.begin());
    shelf->scrollToIndex(place);
    pass(0.5);
    press(newGuide::NewGuidePointer::locate("shopList#" + std::to_string(place) + "/buy"));
    follow({"确定", "确定购买"});
    pass(2);
    return true;
}

// What happens every day ------------------------------------------------------------------------------------

int AtTheScreen::lastUse(const char* what) const {
    const auto found = usedOn.find(what);
    return found == usedOn.end() ? 0 : found->second;
}

bool AtTheScreen::isDue(const Errand& errand) {
    const int minute = server().minutesOfDay(), last = lastUse(errand.what);
    if (level() < errand.level || minute < errand.opens || minute >= errand.closes ||
        tried[errand.what] == today)
        return false;
    if (errand.account == Errand::Paying && (today < PAYS_FROM_DAY || (errand.go && today % PAYS_EVERY != 0)))
        return false;
    return last == 0 || errand.pace == Errand::Daily ||
           (errand.pace == Errand::Weekly && today - last >= WEEK);
}

// Features that are only open for some hours come first. Then follow those that the player has not visited
// for the longest time.
bool AtTheScreen::runErrand() {
    const Errand* next = nullptr;
    const auto urgency = [this](const Errand& errand) {
        return errand.closes < MIDNIGHT ? -1 : tried[errand.what];
    };
    for (const Errand& errand : errands())
        if (isDue(errand) && (!next || urgency(errand) < urgency(*next)))
            next = &errand;
    if (!next)
        return false;
    SCOPED_TRACE(next->what);
    tried[next->what] = today;
    next->go ? next->go(*this) : look(*next);
    pass(1);
    returnToCity();
    spend(AN_ERRAND);
    expectAgreement();
    return true;
}

// If the feature is an activity, its page only exists while the activity runs.
void AtTheScreen::look(const Errand& errand) {
    errand.page ? openPage(errand.page) : enterHouse(errand.what);
    const View* window = ModuleManager::getViewByName(errand.what);
    if (!window || !window->isOnStage())
        return;
    follow(errand.taps);
    // If a feature has no request that shows its use, looking at it counts as a use.
    if (std::ranges::find(uses(), std::string_view(errand.what), &Use::what) == uses().end())
        usedOn[errand.what] = today;
}

void AtTheScreen::claimAll() {
    for (int claims = 0; claims < 40 && pressIfThere("claim"); ++claims) {
        pass(0.3);
        dismiss();
    }
}

void AtTheScreen::claim() {
    if (level() / LEVELS_A_PACKAGE > levelCollected / LEVELS_A_PACKAGE)
        collectForLevels();
    enterHouse("task");
    for (int tasks = 0; tasks < 10 && pressIfThere("btnTaskReward"); ++tasks) {
        pass(0.5);
        dismiss();
    }
    returnToCity();
    expectAgreement();
}

void AtTheScreen::beginDay() {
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
    enterHouse("provisions");
    claimAll();
    // Achievements that are ready are at the top of the list. Each shows its reward when its row is opened.
    enterHouse("achievement");
    for (int row = 0; row < 8; ++row) {
        pressIfThere("achievements#" + std::to_string(row));
        pass(0.5);
        claimAll();
    }
}

void AtTheScreen::expectAgreement() {
    // The client may not have received the last change yet, so wait a moment.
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
