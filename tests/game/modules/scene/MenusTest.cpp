// The menu of adventures, and the menu of features that have no button in the city.
#include "engine/core/Event.h"
#include "game/Played.h"
#include "game/controls/CustomFlag.h"
#include "game/controls/windows/Window.h"
#include "game/manager/BuildSettings.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/PlatformManager.h"
#include "game/net/cmd/AdventureCmd.h"
#include "game/records/common/UserData.h"

using namespace game;

namespace {

bool hasDot(const Container& button) {
    return std::any_of(button.children().begin(), button.children().end(),
                       [](const auto& child) { return dynamic_cast<CustomFlag*>(child.get()); });
}

/// Returns the names of the window's buttons, row by row. A "!" marks those with a red dot.
std::string menu() {
    const auto* window = dynamic_cast<Window*>(ModuleManager::showingWindow());
    if (!window)
        return "no window";
    std::map<std::pair<double, double>, CustomButton*> places;
    for (const auto& child : window->children())
        if (auto* button = dynamic_cast<CustomButton*>(child.get());
            button && button->isVisible() && button != window->closeButton())
            places[{button->y(), button->x()}] = button;
    std::string all;
    double row = -1;
    for (const auto& [place, button] : places) {
        if (row >= 0)
            all += place.first == row ? " " : " / ";
        row = place.first;
        all += button->name() + (hasDot(*button) ? "!" : "");
    }
    return all;
}

/// A player in the city. `tappedName` is the name of the last button that he has tapped.
struct City : Played {
    explicit City(int width = 960, int height = 640) : Played(width, height) {
        // The other features would mark their own adventures too.
        server().on.instead(AdventureCmd::DEST, AdventureCmd::GET_ADV_TYPE, [](localserver::Player& player) {
            return localserver::done({{"list", player.user()["adventure_flag"]}});
        });
        enter();
        step(1);
        ModuleManager::getViewByName("scene")->on(
            "TapNavition", ear.get(), [this](const Event& event) { opened = event.data.toText(); });
    }
    ~City() { ear->dispose(); }

    /// Opens the menu of adventures after the server has sent these flags, and returns its buttons.
    std::string adventures(int level, std::initializer_list<Value> flags) {
        DataManager::userData->level = level;
        const Value list = Value::array(flags);
        server().on.instead(AdventureCmd::DEST, AdventureCmd::GET_ADV_TYPE, [list] {
            return Value::object({{"actionresult", localserver::result(1)}, {"list", list}});
        });
        tap("历练");
        EXPECT_TRUE(until([&] { return DataManager::userData->adventure_flag.toText() == list.toText(); }));
        step(0.2);
        return menu();
    }

    Ref<Object> ear = make<Object>();
    std::string opened;
};

}  // namespace

TEST(AdventureMenu, ShowsWhatIsOpenAndWhatIsNew) {
    struct Case {
        int level;
        std::initializer_list<Value> flags;
        const char* menu;
    };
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
        EXPECT_EQ(city.adventures(c.level, c.flags), c.menu);
        EXPECT_EQ(city.isReadable("15级开放"), c.level < 15) << "an empty board says when it fills";
        city.save("adventure-" + std::to_string(c.level));
        city.tap(dynamic_cast<Window*>(ModuleManager::showingWindow())->closeButton());
    }
}

TEST(AdventureMenu, LeadsOnAndSaysWhyNot) {
    City city(1136);
    EXPECT_EQ(city.adventures(18, {0, 0, 0, 0, 0, 0, 4}), "在线活动 水族箱 Boss战 地下王城");
    city.save("adventure-1136");
    city.opened = "";
    city.tap("地下王城");
    EXPECT_TRUE(city.isReadable("地下王陵马上进行重置"));
    EXPECT_EQ(menu() + city.opened, "no window");

    city.step(3);
    city.server().on.instead(AdventureCmd::DEST, AdventureCmd::GET_ADV_TYPE,
                             [] { return localserver::refused("活动维护中"); });
    city.tap("历练");
    EXPECT_TRUE(city.reads("活动维护中"));
    EXPECT_EQ(menu(), "在线活动 水族箱 Boss战 地下王城");
    city.step(3);
    city.tap("水族箱");
    EXPECT_EQ(city.opened, "水族箱");
    city.save("adventure-chosen");
    EXPECT_NE(menu(), "在线活动 水族箱 Boss战 地下王城");
}

TEST(MoreMenu, KeepsWhatItOfferedAtFirst) {
    City city(1024, 768);
    BuildSettings::set("allDoors", "0");
    DataManager::userData->display_friend = true;
    city.tap("更多");
    city.step(0.5);
    const std::string offered = "图鉴 排行榜 公告 设置 / 战报 好友邀请 客服";
    EXPECT_EQ(menu(), offered);
    city.save("more");
    city.tap("客服");
    EXPECT_EQ(menu() + city.opened, "no window客服");
    EXPECT_TRUE(city.reads("客服电话"));
    city.save("more-service");
    city.tap({5, 5});
    city.step(0.5);

    DataManager::userData->display_friend = false;
    PlatformManager::channelData().isKefu = 0;
    city.tap("更多");
    EXPECT_EQ(menu(), offered);
}
