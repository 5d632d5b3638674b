/*
 * Turns taps in the city and events from other modules into opened modules and changes of the
 * view. A tap reaches onTapNavition(), which restarts the idle timer, hides the hints and passes
 * the name to openFeature(); a "TapNavition" event on the module is sent through the view and so
 * takes the same path. There the name is translated into a module, which is registered, prepared
 * and opened. Once its window has left the stage, onWindowClosed() has the adventures checked.
 * Changes of the player's data arrive in onUpdateValue().
 */
#include "game/modules/scene/SceneController.h"

#include "engine/Program.h"
#include "engine/core/Event.h"
#include "engine/core/Mistakes.h"
#include "game/controls/Adventures.h"
#include "game/controls/AfterBattle.h"
#include "game/controls/ChatButton.h"
#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/OpenLevels.h"
#include "game/controls/windows/WebCanvas.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/activities/ActivitiesModule.h"
#include "game/modules/scene/parts/SceneCenterBroadCastPanel.h"
#include "game/modules/scene/parts/SceneChatPanel.h"
#include "game/modules/scene/parts/SceneUserInfoPanel.h"
#include "game/modules/setting/SettingModule.h"
#include "game/records/common/UserData.h"

namespace game::scene {

namespace {

constexpr double IDLE_MILLISECONDS = 10000;
constexpr int EXPERIENCED_LEVEL = 30;
constexpr int SECOND_CHAPTER_ID = 160002;
constexpr int OPEN_FROM_CITY = 3;
constexpr int UPGRADE_TAB = 1;

// The module that opens after a tap on a building or button, by the name of the building or button. The
// adventures are in a table of their own, and openFeature() also handles two names that are in neither.
const std::map<std::string, const char*, std::less<>> FEATURE_OF_NAME{
    {"人物", "role"},           {"卡牌", "CardSet"},
    {"竞技场", "rankArena"},    {"冒险", "map"},
    {"征战招募", "map"},        {"副本", "copy"},
    {"铁匠铺", "smithy"},       {"卡牌进化", "alchemy"},
    {"商城", "shop"},           {"摇钱树", "amining"},
    {"抽奖", "luckyDraw"},      {"任务", "task"},
    {"图鉴", "cardsmanual"},    {"卡牌学院", "cardSchool"},
    {"邮件", "mail"},           {"设置", "setting"},
    {"VIP", "activities"},      {"活动", "activities"},
    {"首充奖励", "payReward"},  {"PAY", "pay"},
    {"好友", "friendShip"},     {"排行榜", "rank"},
    {"公告", "noticeBoard"},    {"历练", "adventure"},
    {"更多", "more"},           {"军团", "corps"},
    {"基金", "fund"},           {"有福同享", "bliss"},
    {"军饷", "provisions"},     {"月卡", "month"},
    {"好友邀请", "invite"},     {"战报", "Report"},
    {"宝箱消费", "boxConsume"}, {"VIP奖励", "vipReward"},
    {"成就", "achievement"},    {"奖励", "award"},
};

/// Returns null if there is no building or button with this name.
const char* featureOf(std::string_view name) {
    // The table's std::less<> allows a search by string_view without building a std::string. Names
    // that it lacks are then looked up among the adventures.
    if (const auto found = FEATURE_OF_NAME.find(name); found != FEATURE_OF_NAME.end())
        return found->second;
    const Adventure* adventure =
        std::ranges::find_if(ADVENTURES, [=](const Adventure& one) { return one.name == name; });
    return adventure == std::end(ADVENTURES) ? nullptr : adventure->feature;
}

}  // namespace

void SceneController::initialize() {
    view()->on("TapNavition", this, &SceneController::onTapNavition);
    listenToFeatures();
    listenToGuide();
    listenToChat();
    DataManager::userData->on(UserData::UPDATE_VALUE, this, &SceneController::onUpdateValue);
    gameEvents().on("HourBegan", this, &SceneController::updateAdventures);
    if (Program* program = Program::current())
        program->on("activate", this, &SceneController::onActivate);
    // The level is read just this once: a player of level 29 gets the timer and keeps it after
    // reaching 30. Code that uses idleTimer must therefore test it for null.
    if (DataManager::userData->level < EXPERIENCED_LEVEL) {
        idleTimer = make<Timer>(IDLE_MILLISECONDS, this, &SceneController::onTimerComplete, 1);
        idleTimer->start();
    }
}

// With these events, other features open a feature or change what the city shows.
void SceneController::listenToFeatures() {
    Module& module = *owner();
    module.on("TapNavition", this, [this](Event& event) { view()->dispatch("TapNavition", event.data); });
    // The std::pair in the first entry fixes the type of the braced ones after it. `button =
    // button` gives each handler its own copy of the pointer, because the loop's binding ends with
    // each pass.
    for (const auto& [event, button] :
         {std::pair("setMailFlag", "邮件"), {"setTaskFlag", "任务"}, {"setFriendFlag", "好友"}})
        module.on(event, this, [this, button = button](Event& event) {
            model()->setNavitionFlag(button, event.data.toInt());
        });
    module.on("changeLuckyDrawMC", this,
              [this](Event& event) { view()->changeLuckyDrawMC(event.data.toBool()); });
    module.on("showAssistant", this,
              [this](Event& event) { view()->btnHelper->setVisible(event.data.toBool()); });
    module.on("firstPaySeen", this, [this] {
        if (view()->mcFirstPay)
            view()->mcFirstPay->setOn(false);
    });
    module.on("mealEaten", this, [this] { view()->finishMeal(); });
    module.on("SettingChange", this, [this] { view()->userPanel->updateSoundButton(); });
    module.on("showOffer", this, [this](Event& event) {
        view()->showTimedButton(event.data["name"].toText(), event.data["seconds"].toInt());
    });
}

void SceneController::listenToGuide() {
    owner()->on("setIsGuide", this, [this](Event& event) { view()->setIsGuide(event.data.toBool()); });
    owner()->on("hideTicker", this, [this](Event& event) {
        // "triggered" acts like a tap on the chat button, which opens or closes the board
        // depending on its state. Without the test of isOpenChat(), hiding the ticker would open a
        // closed board.
        if (event.data.toBool() && view()->isOpenChat())
            view()->chatButton->dispatch("triggered");
        view()->ChatPanel->setVisible(!event.data.toBool());
    });
}

void SceneController::listenToChat() {
    owner()->on("showChat", this, [this] {
        // The event below would close a board that is already open, so leave early.
        if (view()->isOpenChat())
            return;
        ModuleManager::closeAllModule();
        view()->chatButton->dispatch("triggered");
    });
    Object& chat = ModuleManager::front("chat");
    chat.on("updateChatText", this, &SceneController::onUpdateChat);
    chat.on("updateCenterBroadCastText", this, &SceneController::onAddCenterBroadCastMsg);
}

bool SceneController::isInSecondChapter() const {
    return ModuleManager::ask("map", "mapId").toInt() == SECOND_CHAPTER_ID;
}

void SceneController::onTapNavition(Event& event) {
    // Each tap starts the ten seconds afresh, also after the timer has run out and shown its
    // hints.
    if (idleTimer) {
        idleTimer->reset();
        idleTimer->start();
    }
    view()->hideWarLight();
    if (isInSecondChapter())
        view()->hideWarArrow();
    openFeature(event.data.toText());
}

void SceneController::openFeature(const std::string& name) {
    const char* feature = featureOf(name);
    // This name and the next one have no module in the tables, so they must be handled before the
    // test for a missing feature, which would report them as a mistake.
    if (name == "小助手")
        return onOpenHelper();
    if (name == "客服")
        return void(ModuleManager::tell("setting", "openService"));
    if (!feature)
        return reportMistake("the city's table lacks the door " + name);
    // Leaves before the module is registered, so that nothing opens while topping up is closed.
    if (name == "PAY" && !isTopUpOpen())
        return;
    // "VIP" and "活动" lead to the same module. Only the name "VIP" also picks a page, and it does
    // so before the window opens.
    if (name == "VIP")
        ModuleManager::tell("activities", "showActivity", activities::ActivitiesModule::VIP);
    const Module* module = ModuleManager::registerModule(feature);
    if (!module) {
        reportMistake("Modules.cpp lacks the line of " + std::string(feature) + ", where " + name + " leads");
        return showNotOpenYet();
    }
    // "冒险" and "征战招募" both lead to the map, but only the first sets how it opens. That has to be
    // told before openByName().
    if (name == "冒险")
        ModuleManager::tell("map", "setOpenType", OPEN_FROM_CITY);
    // A module may have no view at this point. Then nothing tells the controller that its window
    // has closed.
    if (View* window = module->view())
        window->on("removedFromStage", this, &SceneController::onWindowClosed);
    ModuleManager::openByName(feature);
    // These steps follow the opening, unlike the preparations above. For "奖励" the flag is set to 0
    // while the present list is passed along, since the new value consists of both fields.
    if (name == "卡牌进化")
        openAlchemy();
    else if (name == "征战招募")
        ModuleManager::tell("map", "ShowRecruit");
    else if (name == "奖励")
        DataManager::userData->updateValue(
            "activity_reward", {{"flag", 0}, {"list", DataManager::userData->activity_reward["list"]}});
    else if (name == "军饷")
        view()->provisionsGlow->setOn(false);
}

// The player may have done something in the window for which an adventure had a badge. Wait a moment, because
// another window may take its place. Then wait until that one is closed too.
void SceneController::onWindowClosed() {
    after(0, this, [this] {
        // Ordinary and full windows are asked for separately. The next one found gets this same
        // handler, so a chain of windows ends in a single check, after the last has gone.
        View* nextWindow = ModuleManager::showingWindow();
        if (!nextWindow)
            nextWindow = ModuleManager::showingFullWindow();
        if (nextWindow)
            nextWindow->on("removedFromStage", this, &SceneController::onWindowClosed);
        else
            afterBattle(this, &SceneController::updateAdventures);
    });
}

void SceneController::updateAdventures() {
    ModuleManager::tell("adventure", "watch");
}

void SceneController::openAlchemy() {
    // Below the required level, or while isFT is set, no tab is chosen here and the window keeps
    // its own.
    if (DataManager::userData->level >= requiredLevel("卡牌进化") && !SceneModel::isFT)
        ModuleManager::tell("alchemy", "showTab", UPGRADE_TAB);
}

void SceneController::onOpenHelper() {
    // An empty address means that there is no page, and the tap has no effect.
    if (const std::string page = setting::SettingModule::assistantPage(); !page.empty())
        WebCanvas::show(page);
}

void SceneController::onTimerComplete() {
    view()->showWarLight();
    if (isInSecondChapter())
        view()->showWarArrow();
}

// Receives the type of each changed value and refreshes the part of the city that shows it. Other
// types are ignored. "month_reward_data" is announced by SceneModel::onUpdateUserInfo() once its
// values are complete.
void SceneController::onUpdateValue(Event& event) {
    const std::string type = event.data["type"].toText();
    if (type == "adventure_flag")
        view()->changeAdventure();
    else if (type == "activity_flag")
        view()->changeMcActivity();
    else if (type == "month_reward_data")
        view()->changeMonth();
    else if (type == "first_pay_flag")
        view()->changeFirstPay();
}

void SceneController::onActivate() {
    // The name must match the service that SceneModel::initialize() registers. Its answer goes to
    // SceneModel::onUpdateOrder(), which stores the player's stamina.
    model()->request("updateOrder");
}

void SceneController::onUpdateChat() {
    view()->showChatLight();
}

void SceneController::onAddCenterBroadCastMsg(Event& event) {
    view()->centerBroadCastPanel->addMsgToArray(event.data);
}

}  // namespace game::scene
