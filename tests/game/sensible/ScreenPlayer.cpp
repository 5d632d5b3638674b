// How the test player moves through the city, and which features he visits from day to day.
#include "game/sensible/ScreenPlayer.h"

#include "game/controls/campaign/StoryTalkPopup.h"
#include "game/controls/cards/CardModel.h"
#include "game/controls/windows/BaseAlert.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/net/Reply.h"
#include "game/records/common/ItemData.h"
#include "game/records/common/SettingData.h"
#include "game/sensible/FeatureVisits.h"
#include "kit/Button.h"
#include "localserver/Calendar.h"
#include "localserver/player/Decks.h"

using namespace game;
using namespace engine;

namespace {

constexpr int LEVELS_PER_PACKAGE = 5;
constexpr int WEEK_PAGE = 1, LEVEL_PAGE = 3, MONTH_PAGE = 30;
/// The player begins to spend real money on this day, when he knows the game well. From then on he does it
/// every second day.
constexpr int FIRST_PAYING_DAY = 24, DAYS_BETWEEN_PAYMENTS = 2;
constexpr double MINUTES_PER_VISIT = 0.5;
constexpr int WEEK = 7, MIDNIGHT = 24 * 60;
/// Features that the player does not visit himself: the first two open by themselves, and the third one is
/// for finding faults.
constexpr std::string_view NOT_VISITED[] = {"scene", "downloadRes", "Logger"};

bool isQuestionShown() {
    return !kit::PopUps::all().empty() && dynamic_cast<CustomAlert*>(kit::PopUps::all().back().get());
}

Value toObject(const std::map<std::string, int>& numbers) {
    Value object = Value::object();
    for (const auto& [name, number] : numbers)
        object.set(name, number);
    return object;
}

std::map<std::string, int> fromObject(const Value& object) {
    std::map<std::string, int> numbers;
    for (const auto& [name, number] : object.members())
        numbers[std::string(name)] = number.toInt();
    return numbers;
}

}  // namespace

ScreenPlayer::ScreenPlayer() {
    server().switches.areAllActivitiesRunning = false;
    server().switches.setTimeOfDay(ARRIVAL_MINUTE);
    recordUses();
}

void ScreenPlayer::recordUses() {
    for (const FeatureUse& featureUse : featureUses())
        changeReplies(featureUse.command, [this, featureUse](const Value& reply) {
            if (!Reply(reply, {}).accepted())
                return;
            countUse(featureUse.feature);
            lastUses[featureUse.feature] = day_;
        });
}

void ScreenPlayer::playGuide() {
    beginTutorial();
    EXPECT_TRUE(followGuideTo(17000))
        << "the guide must reach its end, but it stopped at step " << lessonStep();
    DataManager::settingData->isShowTearEffect = false;
    keepPicturesLoaded();
    passMinutes(10);
    returnToCity();
}

void ScreenPlayer::signInAgain() {
    ++day_;
    restart();
    enterCity();
}

void ScreenPlayer::enterCity() {
    signIn();
    pickServer();
    EXPECT_TRUE(waitUntil([] { return ModuleManager::getModuleByName("scene"); }));
    EXPECT_TRUE(waitUntil([] { return !isBusy(); }));
    DataManager::settingData->isShowTearEffect = false;
    keepPicturesLoaded();
    returnToCity();
}

Value ScreenPlayer::savedState() {
    Value saved = savedTimes();
    saved.set("day", day_);
    saved.set("clock", localserver::secondsNow(server()));
    saved.set("levelCollected", levelOfLastClaim);
    saved.set("tried", toObject(lastTries));
    saved.set("usedOn", toObject(lastUses));
    return saved;
}

void ScreenPlayer::continueFrom(const Value& saved) {
    restoreTimes(saved);
    day_ = saved["day"].toInt();
    levelOfLastClaim = saved["levelCollected"].toInt();
    lastTries = fromObject(saved["tried"]);
    lastUses = fromObject(saved["usedOn"]);
    server().switches.clockShiftSeconds += saved["clock"].toInt() - localserver::secondsNow(server());
}

// Keeps the pictures loaded. Otherwise each window would load its pictures again, which took most of the time
// in a month's run.
void ScreenPlayer::keepPicturesLoaded() {
    if (!pictureOwner->isOnStage())
        stage().addAt(pictureOwner, 0);
    for (const char* atlas :
         {"achievement", "activities",   "aquarium",  "arena",    "arenaRank", "arenaSelect",
          "battle",      "battleEffect", "battleHD",  "caravan",  "cauldron",  "deathGame",
          "divination",  "effect2",      "explore",   "guild",    "lights",    "loginRaward7Day",
          "luckyDraw",   "miner",        "moneyTree", "passFuns", "role",      "rooms",
          "shop",        "skyCity",      "smithy",    "task",     "tower",     "undertomb",
          "wishingWell", "worldMap"})
        Atlases::loadForWindow(pictureOwner.get(), atlas);
}

std::vector<std::string> ScreenPlayer::unusedFeatures() const {
    std::vector<std::string> names = ModuleManager::availableModules();
    std::erase_if(names, [&](const std::string& name) {
        return lastUses.contains(name) || std::ranges::count(NOT_VISITED, name) > 0;
    });
    return names;
}

// Moving through the city -----------------------------------------------------------------------------------

bool ScreenPlayer::passUntil(const std::function<bool()>& condition, double seconds) {
    for (double secondsLeft = seconds; secondsLeft > 0 && !condition(); secondsLeft -= 0.1)
        passSeconds(0.1);
    return condition();
}

bool ScreenPlayer::isStoryShown() {
    return std::ranges::any_of(kit::PopUps::all(),
                               [](auto& one) { return dynamic_cast<StoryTalkPopup*>(one.get()); });
}

void ScreenPlayer::returnToCity() {
    for (int attempt = 0; attempt < 150; ++attempt) {
        passSeconds(0.5);
        if (isGuided())
            followGuideOnce();
        else if (isStoryShown())
            tap({480, 300});
        else if (isQuestionShown() && isReadable("取消"))
            tapAndWait(isReadable("成为好友") ? "确 定" : "取消");
        else if (const auto* closeButton = reachableControl("关闭"))
            tap(closeButton);
        else if (const auto* cross = findShown("close"); cross && attempt % 4 != 3)
            tap(cross);
        // Some pop-ups have no cross but only one button, for example the message about a find on the way.
        else if (const auto* button = attempt % 4 == 3 ? reachableControl("确定") : nullptr)
            tap(button);
        else if (ModuleManager::showingWindow() && isUncovered())
            ModuleManager::closeAllModule();
        else if (!isUncovered())
            tap({stage().width() / 2, 4});
        else
            return;
    }
    save("sensible-stuck");
    std::string openPopUps;
    for (const auto& popUp : kit::PopUps::all()) {
        const auto& object = *popUp;
        openPopUps += " " + object.name() + "(" + typeid(object).name() + ")";
    }
    throw std::runtime_error("the player can't return to the city because of these pop-ups:" + openPopUps);
}

void ScreenPlayer::openFeatureFromCity(const char* feature) {
    returnToCity();
    openFeature(feature);
    passSeconds(0.5);
}

void ScreenPlayer::openPage(int activity) {
    returnToCity();
    ModuleManager::tell("activities", "showActivity", activity);
    openFeature("activities");
    passSeconds(1);
}

const kit::Control* ScreenPlayer::reachableControl(const std::string& target) {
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
    if (target.find_first_of("#/") != target.npos) {
        const auto* object = newGuide::NewGuidePointer::locate(target);
        return isReachable(object) ? dynamic_cast<const kit::Control*>(object) : nullptr;
    }
    // Of several controls, the last one is the topmost. But if they are cells of the same list, take the
    // first.
    const auto search = [&](const auto& searchAgain, const Container& below) -> void {
        for (const auto& child : below.children()) {
            if (!child->isVisible())
                continue;
            const auto* button = dynamic_cast<const kit::Button*>(child.get());
            const bool isMatch = child->name() == target || (button && button->label() == target);
            if (isMatch && (!found || found->parent()->parent() != child->parent()->parent()) &&
                isReachable(child.get()))
                found = dynamic_cast<const kit::Control*>(child.get());
            else if (const auto* inner = dynamic_cast<const Container*>(child.get()))
                searchAgain(searchAgain, *inner);
        }
    };
    search(search, stage());
    return found;
}

// A new pop-up ignores taps at first, and a short message may cover the control. So wait a moment.
bool ScreenPlayer::pressIfReachable(const std::string& target) {
    const auto isMessage = [] {
        return !isUncovered() && dynamic_cast<BaseAlert*>(kit::PopUps::all().back().get());
    };
    awaitPopUps();
    const kit::Control* control = reachableControl(target);
    for (int wait = 0; !control && (wait < 1 || (wait < 6 && isMessage())); ++wait) {
        passSeconds(0.5);
        control = reachableControl(target);
    }
    if (control)
        tapAndWait(control);
    return control != nullptr;
}

void ScreenPlayer::pressAll(const std::vector<std::string>& taps) {
    for (const std::string& target : taps) {
        pressIfReachable(target);
        passSeconds(1);
    }
}

// Returns true if the player has this hero in any grade. A second card is useless, because a deck can only
// contain one.
bool ScreenPlayer::hasHero(int card) {
    constexpr int GRADES = 10;
    const auto& cards = CardModel::instance().cardMap;
    const auto ownedCard = cards.lower_bound(card);
    return ownedCard != cards.end() && ownedCard->first < card + GRADES &&
           ownedCard->second->isHero() == CardItemData::IS_HERO;
}

bool ScreenPlayer::buyMostExpensive(int money, const std::set<int>& needed) {
    auto* shopList = findShown<kit::List>("shopList");
    if (!shopList || !shopList->dataProvider())
        return false;
    const auto& articles = shopList->dataProvider()->items();
    const auto worthOf = [&](const Value& one) {
        const int price = one["need_money"].toInt(), id = one["item_id"].toInt();
        const auto item = DataManager::itemMap.find(id);
        const bool isUseful =
            item == DataManager::itemMap.end() ? !hasHero(id) : item->second->use_level <= level();
        return price > money || !isUseful ? 0 : needed.contains(id) ? money + price : price;
    };
    const auto best = std::ranges::max_element(articles, {}, worthOf);
    if (best == articles.end() || worthOf(*best) == 0)
        return false;
    const int index = static_cast<int>(best - articles.begin());
    shopList->scrollToIndex(index);
    passSeconds(0.5);
    tapAndWait(newGuide::NewGuidePointer::locate("shopList#" + std::to_string(index) + "/buy"));
    pressAll({"确定", "确定购买"});
    passSeconds(2);
    return true;
}

// What happens every day ------------------------------------------------------------------------------------

int ScreenPlayer::dayOfLastUse(const char* feature) const {
    const auto found = lastUses.find(feature);
    return found == lastUses.end() ? 0 : found->second;
}

bool ScreenPlayer::isDue(const FeatureVisit& visit) {
    const int minute = server().minutesOfDay(), lastUsedDay = dayOfLastUse(visit.feature);
    if (level() < visit.level || minute < visit.openingMinute || minute >= visit.closingMinute ||
        lastTries[visit.feature] == day_)
        return false;
    if (visit.account == FeatureVisit::Paying &&
        (day_ < FIRST_PAYING_DAY || (visit.run && day_ % DAYS_BETWEEN_PAYMENTS != 0)))
        return false;
    return lastUsedDay == 0 || visit.frequency == FeatureVisit::Daily ||
           (visit.frequency == FeatureVisit::Weekly && day_ - lastUsedDay >= WEEK);
}

// Features that are only open for some hours come first. Then follow those that the player has not visited
// for the longest time.
bool ScreenPlayer::visitNextFeature() {
    const FeatureVisit* nextVisit = nullptr;
    const auto urgency = [this](const FeatureVisit& visit) {
        return visit.closingMinute < MIDNIGHT ? -1 : lastTries[visit.feature];
    };
    for (const FeatureVisit& visit : featureVisits())
        if (isDue(visit) && (!nextVisit || urgency(visit) < urgency(*nextVisit)))
            nextVisit = &visit;
    if (!nextVisit)
        return false;
    SCOPED_TRACE(nextVisit->feature);
    lastTries[nextVisit->feature] = day_;
    nextVisit->run ? nextVisit->run(*this) : visitWindow(*nextVisit);
    passSeconds(1);
    returnToCity();
    passMinutes(MINUTES_PER_VISIT);
    expectSameData();
    return true;
}

// If the feature is an activity, its page only exists while the activity runs.
void ScreenPlayer::visitWindow(const FeatureVisit& visit) {
    visit.page ? openPage(visit.page) : openFeatureFromCity(visit.feature);
    const View* window = ModuleManager::getViewByName(visit.feature);
    if (!window || !window->isOnStage())
        return;
    pressAll(visit.taps);
    // If a feature has no request that shows its use, looking at it counts as a use.
    if (std::ranges::find(featureUses(), std::string_view(visit.feature), &FeatureUse::feature) ==
        featureUses().end())
        lastUses[visit.feature] = day_;
}

void ScreenPlayer::pressAllClaims() {
    for (int claims = 0; claims < 40 && pressIfReachable("claim"); ++claims) {
        passSeconds(0.3);
        closeMessages();
    }
}

void ScreenPlayer::claimRewards() {
    if (level() / LEVELS_PER_PACKAGE > levelOfLastClaim / LEVELS_PER_PACKAGE)
        claimForLevels();
    openFeatureFromCity("task");
    for (int tasks = 0; tasks < 10 && pressIfReachable("btnTaskReward"); ++tasks) {
        passSeconds(0.5);
        closeMessages();
    }
    returnToCity();
    expectSameData();
}

void ScreenPlayer::claimDailyRewards() {
    for (const int page : {WEEK_PAGE, MONTH_PAGE}) {
        openPage(page);
        pressAllClaims();
    }
    claimForLevels();
    returnToCity();
    passMinutes(3);
    expectSameData();
}

void ScreenPlayer::claimForLevels() {
    levelOfLastClaim = level();
    openPage(LEVEL_PAGE);
    pressAllClaims();
    openFeatureFromCity("provisions");
    pressAllClaims();
    // Achievements that are ready are at the top of the list. Each shows its reward when its row is opened.
    openFeatureFromCity("achievement");
    for (int row = 0; row < 8; ++row) {
        pressIfReachable("achievements#" + std::to_string(row));
        passSeconds(0.5);
        pressAllClaims();
    }
}

void ScreenPlayer::expectSameData() {
    // The client may not have received the last change yet, so wait a moment.
    constexpr const char* USER_FIELDS[] = {"silver", "gold",  "gold_ticket", "medal",  "sum_score",
                                           "order",  "level", "exp",         "max_exp"};
    const auto agrees = [this](const char* field) {
        return DataManager::userData->get(field).toInt() == player().number(field);
    };
    for (const char* field : USER_FIELDS)
        EXPECT_TRUE(passUntil([&] { return agrees(field); }, 3))
            << field << " after " << minutesPlayed() << " minutes";
    std::map<int, int> onClient, onServer;
    for (const auto& [id, card] : CardModel::instance().cardMap)
        onClient[id] = card->num;
    for (const Value& entry : localserver::ownedCards(player()))
        onServer[entry["cid"].toInt()] = entry["num"].toInt();
    EXPECT_EQ(onClient, onServer)
        << "client and server must have the same number of each card (the keys are card ids)";
}
