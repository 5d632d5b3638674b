// The menu of adventures, and the menu of features that have no button in the city.
#include "engine/core/Event.h"
#include "game/WholeGame.h"
#include "game/controls/windows/Window.h"
#include "game/manager/BuildSettings.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/PlatformManager.h"
#include "game/net/cmd/AdventureCmd.h"
#include "game/records/common/UserData.h"

using namespace game;

namespace {

/// Returns the names of the window's buttons, row by row. A "!" marks those with a red dot.
std::string visibleMenu() {
    // The cast gives null if no window is showing and also if the view is not a Window, so both
    // cases read "no window".
    const auto* window = dynamic_cast<Window*>(ModuleManager::showingWindow());
    if (!window)
        return "no window";
    // The key puts y before x, so the map sorts by row and then by column, whatever the order of
    // the children is.
    std::map<std::pair<double, double>, CustomButton*> buttons;
    for (const auto& child : window->children())
        if (auto* button = dynamic_cast<CustomButton*>(child.get());
            button && button->isVisible() && button != window->closeButton())
            buttons[{button->y(), button->x()}] = button;
    std::string names;
    // -1 means that no button has been written yet, so the text doesn't begin with a separator.
    // Buttons share a row only if their y is exactly equal: two at y 100 and one at y 200 give "a
    // b / c".
    double row = -1;
    for (const auto& [position, button] : buttons) {
        if (row >= 0)
            names += position.first == row ? " " : " / ";
        row = position.first;
        names += button->name() + (WholeGame::hasDot(*button) ? "!" : "");
    }
    return names;
}

/// A player in the city. `tappedName` is the name of the last button that he has tapped.
struct City : WholeGame {
    explicit City(int width = 960, int height = 640) : WholeGame(width, height) {
        // Send no flags. Otherwise the adventures would have badges.
        server().on.replace(AdventureCmd::GET_ADV_TYPE, [] {
            return localserver::successReply({{"list", Value::array({})}});
        });
        enter();
        step(1);
        // The subscription belongs to the listener, which the destructor disposes, because the
        // lambda writes into this object.
        ModuleManager::getViewByName("scene")->on(
            "TapNavition", listener.get(), [this](const Event& event) { tappedName = event.data.toText(); });
    }
    ~City() { listener->dispose(); }

    /// Opens the menu of adventures for a player of this level, with these flags from the server. Returns the
    /// names of its buttons.
    std::string openAdventures(int level, std::initializer_list<Value> flags) {
        DataManager::userData->level = level;
        const Value list = Value::array(flags);
        // The lambda needs its own copy of the list, since the handler stays installed after this
        // method has returned.
        server().on.replace(AdventureCmd::GET_ADV_TYPE, [list] {
            return Value::object({{"actionresult", localserver::result(1)}, {"list", list}});
        });
        tap("历练");
        // The menu may only be read when the new flags have arrived. Flags equal to the former
        // ones would end this wait at once, so successive calls need different flags.
        EXPECT_TRUE(
            waitUntil([&] { return DataManager::userData->adventure_flag.toText() == list.toText(); }));
        step(0.2);
        return visibleMenu();
    }

    Ref<Object> listener = make<Object>();
    std::string tappedName;
};

}  // namespace

TEST(AdventureMenu, ShowsOpenAdventuresAndMarksNewOnes) {
    struct Case {
        int level;
        std::initializer_list<Value> flags;
        const char* menu;
    };
    // The third flag belongs to 在线活动: 0 shows it, 1 and 3 add a dot, and 2 hides it. The seventh
    // and eighth belong to 地下王城 and 闯关, which are hidden at 0 or when the list is too short, as in
    // the last case. Levels count as well: 占星 has flag 1 in the last two cases, but appears only
    // at 25, not at 24.
    const Case cases[] = {
        {38,
         {0, 0, 1, 0, 0, 0, 2, 2, 2},
         "在线活动! 占星 水族箱 贸易车队 / 天空之城 Boss战 地下王城 闯关 / 死亡游戏"},
        {37,
         {1, 1, 0, 1, 1, 1, 1, 1, 1},
         "在线活动 占星! 水族箱! 贸易车队! / 天空之城! Boss战! 地下王城 闯关"},
        {60, {3, 3, 3, 3, 3, 3, 0, 0, 3}, "在线活动! 死亡游戏"},
        {14, {2, 2, 2, 2, 2, 2, 0, 0, 0}, ""},
        {24, {2, 2, 2, 1, 2, 2, 0, 0, 1}, ""},
        {25, {0, 0, 2, 1}, "占星! 水族箱 Boss战"},
    };
    City city;
    for (const Case& c : cases) {
        EXPECT_EQ(city.openAdventures(c.level, c.flags), c.menu);
        // A sign is expected for each level that the player has not reached. At level 24 the signs
        // for 25 and 38 must be there, but not the one for 15.
        for (const int level : {15, 25, 38})
            EXPECT_EQ(city.isReadable(std::to_string(level) + "级开放"), c.level < level)
                << "the menu must say at which level other adventures open";
        city.save("adventure-" + std::to_string(c.level));
        city.tap(dynamic_cast<Window*>(ModuleManager::showingWindow())->closeButton());
    }
}

TEST(AdventureMenu, OpensAdventuresOrSaysWhyTheyAreClosed) {
    City city(1136);
    // The seventh flag is 4 here. The adventure is still in the menu, but a tap on it only brings
    // the message about its reset.
    EXPECT_EQ(city.openAdventures(18, {0, 0, 0, 0, 0, 0, 4}), "在线活动 水族箱 Boss战 地下王城");
    city.save("adventure-1136");
    city.tappedName = "";
    city.tap("地下王城");
    EXPECT_TRUE(city.isReadable("地下王陵马上进行重置"));
    // Joining both texts checks two things at once: the window has closed, and no name was sent to
    // the city, because tappedName is still empty.
    EXPECT_EQ(visibleMenu() + city.tappedName, "no window");

    city.step(3);
    // The refusal brings no flags, so the menu must look the same as after the earlier reply.
    city.server().on.replace(AdventureCmd::GET_ADV_TYPE,
                             [] { return localserver::refusalReply("活动维护中"); });
    city.tap("历练");
    EXPECT_TRUE(city.waitForText("活动维护中"));
    EXPECT_EQ(visibleMenu(), "在线活动 水族箱 Boss战 地下王城");
    city.step(3);
    city.tap("水族箱");
    EXPECT_EQ(city.tappedName, "水族箱");
    city.save("adventure-chosen");
    EXPECT_NE(visibleMenu(), "在线活动 水族箱 Boss战 地下王城");
}

TEST(MoreMenu, KeepsItsButtonsWhenSettingsChange) {
    City city(1024, 768);
    BuildSettings::set("allDoors", "0");
    DataManager::userData->display_friend = true;
    city.tap("更多");
    city.step(0.5);
    const std::string expectedMenu = "图鉴 排行榜 公告 设置 / 战报 好友邀请 客服";
    EXPECT_EQ(visibleMenu(), expectedMenu);
    city.save("more");
    city.tap("客服");
    // Here the window must be closed too, but the name of the button must have reached the city.
    EXPECT_EQ(visibleMenu() + city.tappedName, "no window客服");
    EXPECT_TRUE(city.waitForText("客服尚未开通"));
    city.save("more-service");
    city.tap({5, 5});
    city.step(0.5);

    // Both values change while the menu is closed. When it opens again, 好友邀请 and 客服 must still be
    // in their places.
    DataManager::userData->display_friend = false;
    PlatformManager::channelData().isKefu = 0;
    city.tap("更多");
    EXPECT_EQ(visibleMenu(), expectedMenu);
}
