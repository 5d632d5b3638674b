/*
 * Runs the whole game together with its local server and checks what the city shows a signed-in
 * player. Most changes start on the server, through the player's record, the clock or a pushed
 * message, and the tests then wait until the client shows them. The fixture holds the game and a
 * reference to the server's player, which stays empty until enter() has run. So each test begins
 * with enter(), and only then changes the player, sets the clock or looks for icons and buildings.
 */
#include "game/WholeGame.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/SoundManager.h"
#include "game/modules/scene/SceneModule.h"
#include "game/modules/scene/SceneView.h"
#include "game/modules/scene/parts/SceneBuild.h"
#include "game/modules/scene/parts/SceneCenterBroadCastPanel.h"
#include "game/net/cmd/ChatCmd.h"
#include "game/records/common/SettingData.h"
#include "localserver/battle/Battle.h"

using namespace game;
using namespace game::scene;

namespace {

class Town : public testing::Test {
protected:
    void enter(int level) {
        // The handler must be registered before game.enter(), because it fills in level and silver
        // while the player is entering. It is also the place where the fixture gets hold of the
        // player.
        game.server().on.onEnter([this, level](localserver::Player& entering) {
            player = &entering;
            player->userData().set("level", level);
            player->userData().set("silver", 2000);
        });
        game.enter();
        // A failed ASSERT only leaves enter(), not the test that called it.
        ASSERT_TRUE(player);
        game.step(1);
    }
    SceneView& city() const { return *ModuleManager::view<SceneView>(); }
    bool isOpen(const char* house) const { return city().getBuildByName(house)->isOpen(); }
    static Value chatMessage(int channel, const std::string& words) {
        return Value::object(
            {{"channelId", channel}, {"playerId", 7}, {"playerName", "马超"}, {"msg", words}});
    }
    /// Sets the server's clock, and waits until the client knows the new time.
    bool setClockTo(int hour, int minute) {
        // The server takes minutes since midnight, so 20:30 becomes 20 * 60 + 30 = 1230.
        game.server().switches.setTimeOfDay(hour * 60 + minute);
        const std::string time = game.server().timeOfDay();
        return game.waitUntil([&] { return city().timeText() == time; });
    }
    /// Returns the names of the features that have an icon at this hour, from left to right.
    std::string visibleIcons() {
        // The map sorts the icons by their x position, which gives the order from left to right.
        // Two icons at the same x would count as one.
        std::map<double, std::string> iconNames;
        for (const char* name : {"活动", "在线活动", "Boss战"})
            if (DisplayObject* icon = game.stage().find(std::string("hour-") + name))
                iconNames[icon->x()] = name;
        std::string names;
        // Every name is followed by a space, so expected texts end with a space too, and no icons
        // give an empty text.
        for (const auto& [x, name] : iconNames)
            names += name + " ";
        return names;
    }

    WholeGame game;
    Ref<localserver::Player> player;
};

}  // namespace

TEST_F(Town, OpensItsBuildingsWithThePlayersLevel) {
    // Level 7 is one below the level at which 副本 opens, so its sign and the refusal after a tap
    // can both be checked.
    enter(7);
    EXPECT_TRUE(isOpen("摇钱树"));
    EXPECT_FALSE(isOpen("副本"));
    EXPECT_TRUE(game.isReadable("8级开放")) << "the signs of closed buildings must say when they open";
    EXPECT_FALSE(city().btnLuckyDraw->isVisible());
    game.save("city-closed");
    EXPECT_FALSE(game.find("chatTicker")->isTouchable())
        << "the empty chat line must let taps reach the buildings behind it";
    game.tap(city().getBuildByName("副本"));
    EXPECT_TRUE(game.waitForText("8级后开放副本"));
    game.step(3);
    game.tap(city().getBuildByName("联盟"));
    EXPECT_TRUE(game.waitForText("功能未开放"));
    game.step(3);

    // The jump from 7 to 12 passes the opening levels of 副本 and 竞技场 at once, but not that of 铁匠铺.
    player->set("level", 12);
    EXPECT_TRUE(game.waitForText("等级：7 → 12"));
    game.save("city-level");
    game.step(0.5);
    EXPECT_FALSE(game.stage().find("houseLight"))
        << "the light on new buildings must wait until the panel about the new level is closed";
    game.tap({480, 600});
    game.step();
    EXPECT_FALSE(game.isReadable("等级："));
    EXPECT_TRUE(isOpen("副本"));
    EXPECT_TRUE(isOpen("竞技场"));
    EXPECT_FALSE(isOpen("铁匠铺"));
    EXPECT_TRUE(city().btnLuckyDraw->isVisible());
    game.step(0.5);
    EXPECT_TRUE(game.stage().find("houseLight"));
    game.save("city-opened");

    player->set("level", 50);
    EXPECT_TRUE(game.waitUntil([&] { return isOpen("军团"); }));
    player->set("level", 100);
    EXPECT_TRUE(game.waitUntil([&] { return isOpen("联盟"); }));
}

TEST_F(Town, ShowsIconsForTheActivitiesOfThisHour) {
    enter(20);
    struct Case {
        int hour, minute;
        const char* icons;
    };
    // The cases depend on their order, because an icon that appears later stands to the right of
    // one that is already there. At 12:00 在线活动 comes first and 活动 joins it at 12:01. At 17:59 活动
    // is alone, so at 19:00 it stands on the left.
    const Case cases[] = {
        {11, 59, ""},        {12, 0, "在线活动 "}, {12, 1, "在线活动 活动 "}, {14, 0, "活动 "},
        {14, 1, ""},         {17, 59, "活动 "},    {19, 0, "活动 在线活动 "}, {20, 1, ""},
        {20, 30, "Boss战 "}, {21, 1, ""},
    };
    for (const Case& c : cases) {
        ASSERT_TRUE(setClockTo(c.hour, c.minute));
        EXPECT_EQ(visibleIcons(), c.icons) << c.hour << ":" << c.minute;
    }
    // An icon that the player has tapped stays hidden, and the next icon takes its place.
    ASSERT_TRUE(setClockTo(19, 0));
    game.save("city-evening");
    game.tap("hour-活动");
    EXPECT_EQ(visibleIcons(), "在线活动 ");
    // A new minute makes the city look at its icons again, and the tapped one must not come back.
    ASSERT_TRUE(setClockTo(19, 1));
    EXPECT_EQ(visibleIcons(), "在线活动 ");
}

TEST_F(Town, TheIconOfTheBossLetsPlayersOfEveryLevelFight) {
    enter(7);
    ASSERT_TRUE(setClockTo(20, 30));
    EXPECT_EQ(visibleIcons(), "Boss战 ");
    game.tap("hour-Boss战");
    ASSERT_TRUE(game.waitForText("活动剩余时间"));
    game.tap("fight");
    // This asks the server, so it proves that the fight has really begun there and not only on the
    // screen.
    EXPECT_TRUE(game.waitUntil([this] { return localserver::Battle::of(*player) != nullptr; }));
}

TEST_F(Town, SaysWhenTheNextStaminaComesUnlessThePlayerHasAll) {
    enter(20);
    ASSERT_TRUE(setClockTo(10, 5));
    // 99 and 100 lie on both sides of the limit: 99 must show the time until the next point, 100
    // the text about full stamina. The value is changed only in the client's data.
    for (const int stamina : {99, 100}) {
        DataManager::userData->updateValue("order", stamina);
        game.tap("food-icon");
        game.step(0.5);
        EXPECT_EQ(game.isReadable("离下一点体力恢复时间还差"), stamina < 100);
        EXPECT_EQ(game.isReadable("现在体力已满"), stamina == 100);
        game.save("city-stamina");
        game.tap("close");
        game.step(0.5);
    }
}

TEST_F(Town, TurnsMusicAndEffectsOffAndOnTogether) {
    enter(20);
    const auto& button = dynamic_cast<const kit::Button&>(*game.find("sound"));
    const SettingData& settings = *DataManager::settingData;
    EXPECT_FALSE(button.isSelected());
    game.tap("sound");
    EXPECT_TRUE(button.isSelected());
    // The four flags add up to 0 only if every one of them is off, in the settings as well as in
    // the sound manager.
    EXPECT_EQ(settings.isMusic + settings.isEffect + SoundManager::isMusic() + SoundManager::isEffect(), 0);
    game.step(0.5);
    game.save("city-muted");

    // The button looks muted only while both music and sound effects are off.
    ModuleManager::openByName("setting");
    ASSERT_TRUE(game.waitUntil([&] { return game.stage().find("setting_yinyue") != nullptr; }));
    // This switches on the music alone. Effects stay off, so the next tap on the city's button
    // starts from a mixed state.
    game.tap("setting_yinyue");
    EXPECT_TRUE(settings.isMusic);
    EXPECT_FALSE(button.isSelected());
    ModuleManager::closeAllModule();
    game.step(0.5);
    // From the mixed state, one tap must switch both off instead of reversing each of them. The
    // second tap switches both on.
    game.tap("sound");
    EXPECT_FALSE(settings.isMusic || settings.isEffect);
    game.tap("sound");
    EXPECT_TRUE(settings.isMusic && settings.isEffect && SoundManager::isEffect());
}

TEST_F(Town, ShowsChangesOfSilverAndBroadcastMessages) {
    enter(20);
    player->add("silver", 500);
    // The colour code is part of the text that announces the change, green for a gain and red for
    // a loss. The totals follow from the 2000 silver of enter(): 2000 + 500 = 2500, then 2500 -
    // 100 = 2400.
    EXPECT_TRUE(game.waitForText("#00FF00"));
    EXPECT_TRUE(game.waitForText("2500"));
    player->spend("silver", 100);
    EXPECT_TRUE(game.waitForText("#FF0000"));
    EXPECT_TRUE(game.waitForText("2400"));

    const SceneCenterBroadCastPanel& broadcasts = *city().centerBroadCastPanel;
    EXPECT_FALSE(broadcasts.isVisible());
    game.server().pushToAll(ChatCmd::PUSH_TALKING, chatMessage(1, "关羽得了一张新牌"));
    game.server().pushToAll(ChatCmd::PUSH_TALKING, chatMessage(1, "张飞得了两张"));
    // First both messages must have arrived, then one must be left. The panel has to stay visible
    // for the last message and hide after it.
    for (const int expectedCount : {2, 1}) {
        EXPECT_TRUE(game.waitUntil([&] { return broadcasts.messageCount() == expectedCount; }));
        EXPECT_TRUE(broadcasts.isVisible());
    }
    EXPECT_TRUE(game.waitUntil([&] { return !broadcasts.isVisible(); }));
}
