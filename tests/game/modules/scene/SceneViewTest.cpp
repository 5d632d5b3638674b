// The city without a server.
#include "game/modules/scene/SceneView.h"

#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/PlatformManager.h"
#include "game/modules/scene/SceneModule.h"
#include "game/modules/scene/parts/SceneBuild.h"
#include "game/records/common/UserData.h"
#include "game/support/GameScreen.h"

using namespace game;
using namespace game::scene;

namespace {

// Has no behaviour of its own. The test that registers it adds the answer to "mapId".
class MapModule : public Module {
public:
    static constexpr const char* NAME = "map";
    MapModule() : Module(NAME) {}
};

class MoneyTreeModule : public Module {
public:
    static constexpr const char* NAME = "amining";
    MoneyTreeModule() : Module(NAME) {}
};

class RaceModule : public Module {
public:
    static constexpr const char* NAME = "onlineActivity";
    RaceModule() : Module(NAME) {}
};

// Plays a guide that wants to explain every new building but is not busy at the moment. It notes
// the steps that it is told to begin and completes none of them, so the test decides when each
// building may open.
class GuideModule : public Module {
public:
    static constexpr const char* NAME = "NewGuide";
    GuideModule() : Module(NAME) {
        answer("explains", [] { return true; });
        answer("isGuiding", [] { return false; });
        on("Action", this, [this](Event& event) { begunSteps.push_back(event.data.toInt()); });
    }

    // The steps in the order in which they were requested.
    std::vector<int> begunSteps;
};

// Shows the city with data that the tests write straight into the client. Tests set channel data,
// modules and hooks first where the city needs them from the start, then call open(), and after
// that change single values or call the view's handlers.
class CityScreen : public testing::Test {
protected:
    CityScreen() : formerHooks(hooks()) { PlatformManager::channelData().isPay = 1; }
    ~CityScreen() override {
        // The body of the destructor runs before the members are destroyed, so the modules go
        // while the screen still exists.
        ModuleManager::removeAllModules();
        // Hooks are shared by all tests. One test installs a lambda that refers to its local
        // variable, which must not be called after that test.
        hooks() = formerHooks;
    }

    void open(int level, std::initializer_list<std::pair<std::string_view, Value>> moreFields = {}) {
        Value player = {{"playerName", "赵子龙"}, {"level", level}};
        for (const auto& [field, value] : moreFields)
            player.set(field, value);
        // The player's data must be complete before the module is registered, because the city is
        // built from them.
        DataManager::userData->replacePlayer(player);
        city = ModuleManager::registerModule<SceneModule>()->view<SceneView>();
        screen.step();
    }
    bool isShown(const char* name) { return screen.find(name)->isVisible(); }

    GameScreen screen;
    const Hooks formerHooks;
    // Null until open() has run. The fixture doesn't own the view; it goes with the modules.
    SceneView* city = nullptr;
};

}  // namespace

TEST_F(CityScreen, ButtonsChangeWithThePlayersData) {
    open(20, {{"month_reward_data", Value::array({0, 3, 0})}, {"adventure_flag", Value::array({2, 2, 0})}});
    EXPECT_FALSE(isShown("月卡"));
    // The dot is a child of the button, so it is recognised by one child more. Comparing with this
    // count keeps the test independent of the button's other parts.
    const int countWithoutDot = city->btnAdventure->count();
    UserData& player = *DataManager::userData;

    // This changes the array in place, so the test sends the event itself. updateValue(), which
    // other tests use, needs no such second step.
    player.month_reward_data.setItem(0, 1);
    player.dispatch(UserData::UPDATE_VALUE, {{"type", "month_reward_data"}});
    EXPECT_TRUE(isShown("月卡"));
    player.adventure_flag.setItem(1, 1);
    player.dispatch(UserData::UPDATE_VALUE, {{"type", "adventure_flag"}});
    EXPECT_EQ(city->btnAdventure->count(), countWithoutDot + 1);
    player.adventure_flag.setItem(1, 0);
    player.dispatch(UserData::UPDATE_VALUE, {{"type", "adventure_flag"}});
    EXPECT_EQ(city->btnAdventure->count(), countWithoutDot);
}

TEST_F(CityScreen, WhileTopUpsAreClosedOnlyOffersThatArePaidAlreadyAreVisible) {
    // Replaces the 1 that the constructor has set, and must do so before the city is built.
    PlatformManager::channelData().isPay = 0;
    // The first item alone is not enough here: {1, 0, 1} must keep 月卡 hidden, while {1, 12, 0}
    // shows it further down.
    open(20, {{"month_reward_data", Value::array({1, 0, 1})}, {"first_pay_flag", {{"flag", 0}}}});
    for (const char* offer : {"月卡", "首充奖励", "red-diamond-more"})
        EXPECT_FALSE(isShown(offer)) << offer;
    EXPECT_FALSE(city->mcFirstPay->isOn());

    DataManager::userData->updateValue("month_reward_data", Value::array({1, 12, 0}));
    DataManager::userData->updateValue("first_pay_flag", {{"flag", 1}});
    EXPECT_TRUE(isShown("月卡"));
    EXPECT_TRUE(isShown("首充奖励"));
}

TEST_F(CityScreen, AnOfferDisappearsWhenItsTimeIsOver) {
    // The player minimises the game while it starts.
    screen.runningProgram().dispatch("deactivate");
    open(20);
    // The label shows hours and whole minutes, rounded down. After 5 ticks 125 - 5 = 120 seconds
    // are left, which is 00:02, and after the sixth 119 seconds are 00:01.
    ModuleManager::tell("scene", "showOffer", {{"name", "征战招募"}, {"seconds", 125}});
    screen.runningProgram().dispatch("activate");
    // The half second keeps the checks away from the ticks of the countdown.
    screen.step(5.5);
    EXPECT_EQ(city->lblRecriut->text(), "00:02");
    screen.step(1);
    EXPECT_EQ(city->lblRecriut->text(), "00:01");
    screen.step(59);
    screen.runningProgram().dispatch("deactivate");
    // Real time goes on while the game is minimised and no frames run. 65.5 seconds have been
    // played, and with these 58 it makes 123.5 of 125, so the offer is still there. The 3 seconds
    // that follow end it.
    engine::RealTime::step(58'000);
    screen.runningProgram().dispatch("activate");
    screen.step();
    EXPECT_TRUE(city->btnRecruit->isVisible());
    screen.step(3);
    EXPECT_FALSE(city->btnRecruit->isVisible());
    EXPECT_FALSE(city->lblRecriut->isVisible());
}

TEST_F(CityScreen, AfterANightsSleepTheIconsInviteThePlayerAgain) {
    ModuleManager::makeAvailable<RaceModule>();
    open(20, {{"ext_flag", Value::array({0, 0, 0, 0, 1})}});
    // The icons are searched for on the stage, because a used icon is no longer there at all.
    const auto isIconShown = [this](const char* name) { return screen.stage().find(name) != nullptr; };
    // There is no server to send the time, so the test calls the handler itself.
    city->updateTimeHandler("12:30");
    screen.step();
    screen.tap("hour-在线活动");
    // The two icons go in different ways: 在线活动 by the tap, 活动 by the finished meal.
    city->finishMeal();
    city->updateTimeHandler("12:31");
    EXPECT_FALSE(isIconShown("hour-活动"));
    EXPECT_FALSE(isIconShown("hour-在线活动"));
    // The handler only receives a time of day, and 12:35 looks like the same noon as 12:31. Only
    // the real time that has passed, here 24 hours in milliseconds, tells that a new day has come.
    engine::RealTime::step(24 * 60 * 60 * 1000);
    city->updateTimeHandler("12:35");
    EXPECT_TRUE(isIconShown("hour-活动"));
    EXPECT_TRUE(isIconShown("hour-在线活动"));
}

TEST_F(CityScreen, AnArrowShowsAnIdleNewPlayerTheCampaign) {
    ModuleManager::registerModule<MapModule>()->answer("mapId", [] { return 160002; });
    ModuleManager::makeAvailable<MoneyTreeModule>();
    open(20, {{"first_pay_flag", {{"flag", 0}}}});
    const double buttonX = city->btnFirstPay->x();
    // The arrow must come between 9 and 12 seconds without a tap. Until then the button may not
    // move at all.
    screen.step(9);
    EXPECT_EQ(city->btnFirstPay->x(), buttonX);
    screen.step(3);
    // The button moves to the left for the arrow, and its effect is off during that time.
    EXPECT_LT(city->btnFirstPay->x(), buttonX);
    EXPECT_FALSE(city->mcFirstPay->isOn());
    // Reads the position anew on each call, because the button may have moved in between.
    const auto boxX = [this] { return city->btnBoxComsume->bounds().centre().x; };
    EXPECT_NEAR(city->lblTime->bounds().centre().x, boxX(), 1);
    screen.save("city-way");
    screen.tap("摇钱树");
    screen.step(1);
    EXPECT_NEAR(city->lblTime->bounds().centre().x, boxX(), 1);
    EXPECT_EQ(city->btnFirstPay->x(), buttonX);
    EXPECT_TRUE(city->mcFirstPay->isOn());
}

TEST_F(CityScreen, BuildingsForANewLevelOpenAfterTheBattle) {
    screen.loadTables();
    open(7);
    bool isFighting = true;
    // The lambda refers to the local variable, so a change of isFighting takes effect at the next
    // question.
    hooks().isInBattle = [&] { return isFighting; };
    // The level rises twice during the battle. 副本 opens at 8 and so belongs to the first rise,
    // which the second one must not make the city forget.
    for (const int level : {9, 12})
        DataManager::userData->updateValue("level", level);
    screen.step(1);
    EXPECT_FALSE(city->getBuildByName("副本")->isOpen());
    isFighting = false;
    // The hook must already deny the battle when this event is sent, in case the city asks it
    // while handling the event.
    gameEvents().dispatch("BackFromBattle");
    screen.step(0.5);
    EXPECT_TRUE(city->getBuildByName("副本")->isOpen());
    EXPECT_TRUE(city->getBuildByName("竞技场")->isOpen());
    EXPECT_FALSE(city->getBuildByName("铁匠铺")->isOpen());
    screen.save("city-after-battle");
}

TEST_F(CityScreen, BuildingsThatTheGuideExplainsOpenOneAfterTheOther) {
    const auto* guide = ModuleManager::registerModule<GuideModule>();
    open(7);
    DataManager::userData->updateValue("level", 12);
    screen.step(0.5);
    // Both buildings are due after the jump to 12, but each may open only when its own step is
    // complete. In the second round, 竞技场 must still be closed although 副本 is open.
    for (const char* house : {"副本", "竞技场"}) {
        EXPECT_FALSE(city->getBuildByName(house)->isOpen());
        ModuleManager::tell("scene", "GuideActionComplete", house);
        screen.step(0.5);
        EXPECT_TRUE(city->getBuildByName(house)->isOpen());
    }
    // One step was begun for each building, in the same order.
    EXPECT_EQ(guide->begunSteps, (std::vector{19000, 20000}));
}

// Checks every format of the screen, with all buttons visible that can be visible at the same time.
TEST(CityPicture, ButtonsDoNotOverlapOnAnyScreenSize) {
    const char* const names[] = {"head",     "小助手",   "活动",       "商城",      "历练",          "冒险",
                                 "首充奖励", "宝箱消费", "征战招募",   "抽奖",      "月卡",          "军饷",
                                 "缩放",     "chatIcon", "chatHandle", "hour-活动", "hour-在线活动", "更多"};
    for (const auto& [width, height] : {std::pair{960, 640}, {1136, 640}, {1024, 768}}) {
        const std::string size = std::to_string(width);
        SCOPED_TRACE(size);
        // Each size gets its own screen, and the modules are removed at the end of the round,
        // before that screen goes.
        GameScreen screen(width, height);
        PlatformManager::channelData().isVip = 1;
        DataManager::userData->replacePlayer({{"playerName", "桃园小将"},
                                              {"sex", 1},
                                              {"level", 40},
                                              {"silver", 123456},
                                              {"gold", 5000},
                                              {"order", 37},
                                              {"vip_lv", 3},
                                              {"army_pay", true},
                                              {"activity_flag", 1},
                                              {"ext_flag", Value::array({0, 0, 0, 0, 1})},
                                              {"month_reward_data", Value::array({1, 1, 0})},
                                              {"adventure_flag", Value::array({1})}});
        auto* city = ModuleManager::registerModule<SceneModule>()->view<SceneView>();
        screen.step();
        screen.save("city-" + size);
        // These parts appear only after certain events, so they are made visible by hand. The
        // element type is written out because the pointers have different types.
        for (DisplayObject* hidden : std::initializer_list<DisplayObject*>{
                 city->btnHelper.get(), city->btnBoxComsume.get(), city->btnRecruit.get(),
                 city->lblTime.get(), city->lblRecriut.get()})
            hidden->setVisible(true);
        // At this hour both 活动 and 在线活动 have an icon, so the list of names can be found
        // completely.
        city->updateTimeHandler("19:30");
        screen.step();
        std::vector<std::pair<std::string, Rect>> areas;
        for (const char* name : names) {
            // The glowing edges of two buttons may touch each other.
            const Rect area = screen.find(name)->boundsIn(screen.stage()).grownBy(-8);
            EXPECT_LE(area.right(), width) << name;
            EXPECT_LE(area.bottom(), height) << name;
            // Each area is compared with those before it, so every pair is checked once: 18 names
            // make 153 pairs.
            for (const auto& [other, otherArea] : areas)
                EXPECT_TRUE(area.intersected(otherArea).isEmpty()) << name << " must not lie on " << other;
            areas.emplace_back(name, area);
        }
        for (const auto& [button, countdown] :
             {std::pair(city->btnBoxComsume, city->lblTime), {city->btnRecruit, city->lblRecriut}}) {
            const Rect icon = button->boundsIn(screen.stage()), time = countdown->boundsIn(screen.stage());
            EXPECT_NEAR(time.centre().x, icon.centre().x, 1) << button->name();
            EXPECT_GE(time.centre().y, icon.bottom()) << button->name();
            // A countdown may touch its own button, but no other one.
            for (const auto& [other, otherArea] : areas)
                EXPECT_TRUE(time.intersected(otherArea).isEmpty() || other == button->name())
                    << "the time below " << button->name() << " must not lie on " << other;
        }
        screen.save("city-full-" + size);
        city->updateTimeHandler("20:45");
        screen.step();
        const Rect boss = screen.find("hour-Boss战")->boundsIn(screen.stage()).grownBy(-8);
        // The areas were measured at 19:30. The icons of that hour have gone by 20:45, so the icon
        // of the boss may take their place.
        for (const auto& [other, taken] : areas)
            EXPECT_TRUE(other.starts_with("hour-") || boss.intersected(taken).isEmpty()) << other;
        ModuleManager::removeAllModules();
    }
}
