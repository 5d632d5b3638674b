/*
 * Drives the settings and checks where a change takes effect: in the client's setting data, in the
 * store on the disk, in the sound manager, in the city or on the server. SettingsGame enters the
 * city and opens the window through its menu, and the tests that use it tap boxes and buttons by
 * name. Where data changes behind the window, a test closes it and opens it again to see the new
 * state. Setting data, configuration and modules are shared by the program, so some tests restore
 * them at their end.
 */
#include "engine/core/Background.h"
#include "engine/core/Event.h"
#include "engine/display/FindShown.h"
#include "engine/io/Store.h"
#include "game/WholeGame.h"
#include "game/controls/Create.h"
#include "game/controls/cards/CardFilter.h"
#include "game/controls/cards/CardModel.h"
#include "game/controls/cards/SortWin.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/PlatformManager.h"
#include "game/manager/SoundManager.h"
#include "game/modules/setting/SettingModel.h"
#include "game/modules/setting/SettingView.h"
#include "game/modules/setting/parts/SettingWin.h"
#include "game/net/cmd/SettingCmd.h"
#include "game/platform/StandInExtensions.h"
#include "game/records/common/SettingData.h"
#include "game/records/common/UserData.h"
#include "game/support/GameScreen.h"
#include "kit/CheckBox.h"
#include "kit/ScrollContainer.h"

using namespace game;
using namespace game::setting;

namespace {

/// The game in the city, with the settings window open.
class SettingsGame : public WholeGame {
public:
    // The list of links is replaced before the game is entered, so that the client loads this one.
    // With null, the server's own list stays. The wait makes sure that the configuration has
    // arrived before the window is opened.
    explicit SettingsGame(int width = 960, const char* pages = nullptr) : WholeGame(width, 640) {
        // The route keeps the pointer and not a copy of the text, so the text must live as long as
        // the game can request it.
        if (pages)
            server().web.route("/xml/*/sysButtonData.xml",
                               [pages](const auto&) { return localserver::WebAnswer{pages}; });
        enter();
        EXPECT_TRUE(
            waitUntil([] { return !ModuleManager::model<SettingModel>()->allSettingConfigData.empty(); }));
        openSettings();
    }
    void openSettings() {
        tap("更多");
        step(0.5);
        tap("设置");
        step(0.5);
    }
    bool isTicked(const char* box) { return find<kit::CheckBox>(box)->isSelected(); }
};

// Takes the name of the battle module but does nothing itself, so a test can catch the messages
// that are sent to that module.
struct BattleModule : Module {
    static constexpr const char* NAME = "battle";
    BattleModule() : Module(NAME) {}
};

}  // namespace

TEST(Setting, ASettingShowsOrHidesTheAssistantInTheCity) {
    SettingsGame game;
    game.save("settings");
    // The assistant is hidden at first, so the first tap shows it and the second hides it again.
    for (const bool isWanted : {true, false}) {
        game.tap("setting_xiaozhushou");
        ModuleManager::closeAllModule();
        game.step(0.5);
        EXPECT_EQ(findShown("小助手") != nullptr, isWanted);
        game.openSettings();
    }
}

TEST(Setting, EachSettingTakesEffectAtOnceAndIsSaved) {
    SettingsGame game;
    SettingData& settings = *DataManager::settingData;
    ASSERT_TRUE(SoundManager::isMusic() && SoundManager::isEffect());
    // Pairs a check box with the field that it controls. The field name is also the key in the
    // store.
    const std::pair<const char*, const char*> options[] = {
        {"setting_zhandougewei", "isShowBattleGrid"},
        {"setting_xianshixuecao", "isShowBlood"},
        {"setting_sibaotexiao", "isShowTearEffect"},
        {"setting_yinxiao", "isEffect"},
        {"setting_yinyue", "isMusic"},
        {"setting_shake", "isShake"},
    };
    for (const auto& [box, field] : options) {
        EXPECT_TRUE(game.isTicked(box)) << box;
        game.tap(box);
        EXPECT_FALSE(game.isTicked(box) || settings.get(field).toBool()) << box;
    }
    EXPECT_FALSE(SoundManager::isMusic() || SoundManager::isEffect());

    // Read the settings from the disk, as the next run of the game does.
    const auto savedSettings = make<Store>("setting");
    for (const auto& [box, field] : options) {
        EXPECT_TRUE(savedSettings->has(field) && !(*savedSettings)[field].toBool()) << field;
        // Sets the copy in memory to the opposite value. The boxes can then be unticked below only
        // if getSettingData() has read the values from the disk.
        settings.set(field, true);
    }
    DataManager::getSettingData();
    game.closeWindow();
    game.openSettings();
    for (const auto& [box, field] : options)
        EXPECT_FALSE(game.isTicked(box)) << box;
    game.tap("setting_yinyue");
    EXPECT_TRUE(SoundManager::isMusic());
}

TEST(Setting, SettingsOnTheServerChangeOnlyIfTheServerAgrees) {
    SettingsGame game;
    const char* const refuseInvitations = "setting_jujuemoshengren";
    const auto& settings = *DataManager::settingData;
    EXPECT_FALSE(game.isTicked(refuseInvitations));
    // Applies to the next request alone, so the same tap succeeds the second time.
    game.server().switches.nextRefusal = "现在不行";
    game.tap(refuseInvitations);
    EXPECT_TRUE(game.waitForText("现在不行"));
    // Neither the box nor the data may run ahead of the server's answer.
    EXPECT_FALSE(game.isTicked(refuseInvitations) || settings.isShowInviteEffect);
    game.step(3);
    game.tap(refuseInvitations);
    EXPECT_TRUE(
        game.waitUntil([&] { return game.isTicked(refuseInvitations) && settings.isShowInviteEffect; }));
    EXPECT_EQ(game.server().lastRequest(SettingCmd::SET_INVITE)["invite_flag"].toInt(), 2);

    // Makes the account look bound without asking the server. The window has to be opened again to
    // offer the unbinding.
    DataManager::changeSetting("isBindingMicroBlog", 1);
    game.closeWindow();
    game.openSettings();
    game.server().switches.nextRefusal = "微博太忙";
    game.tap("解绑微博");
    EXPECT_TRUE(game.waitForText("微博太忙"));
    EXPECT_EQ(settings.isBindingMicroBlog, 1);
    game.step(3);
    game.tap("解绑微博");
    EXPECT_TRUE(game.waitForText("绑定微博"));
    EXPECT_EQ(settings.isBindingMicroBlog, 0);
    // The store is written in the background, so its file may be read only after this wait. The
    // default of -1 below tells a missing entry from a saved 0.
    Background::waitForAll();
    EXPECT_EQ(make<Store>("setting")->get("isBindingMicroBlog", -1), 0);
}

TEST(Setting, ManyLinksScrollAndDoNotCoverTheAccountButtons) {
    std::string pages = "<list>";
    // Eleven links are more than the list can show at once, which gives it a scroll range above 0.
    for (int id = 1; id <= 11; ++id)
        pages += "<item id='" + std::to_string(id) + "' label='攻略' url='http://127.0.0.1/guide'/>";
    pages += "</list>";
    SettingsGame game(960, pages.c_str());
    game.save("setting-many-links");
    EXPECT_GT(game.find<kit::ScrollContainer>("webLinks")->maxScrollY(), 0);
    game.tap(text("setting_lingjingzhuxiao").c_str());
    EXPECT_TRUE(game.waitForText("注销账号成功"));
}

TEST(Setting, ASettingCanBeSavedAsABooleanOrAsANumber) {
    DataManager::changeSetting("isMusic", false);
    DataManager::getSettingData();
    EXPECT_EQ(DataManager::settingData->isMusic, 0);
    // Switches the music on again for later tests, because the setting is shared and saved.
    DataManager::changeSetting("isMusic", 1);
}

TEST(Setting, OnlyWebPagesAreOfferedAsLinks) {
    SettingsGame game(960,
                      "<list><item id='1' label='论坛' url='http://127.0.0.1/forum'/>"
                      "<item id='2' label='小助手' url='file:///etc/passwd'/></list>");
    EXPECT_TRUE(game.isReadable("论坛"));
    EXPECT_FALSE(game.isReadable("小助手"));
    // The page of the assistant may not be a file address either. The result is an empty text.
    EXPECT_EQ(ModuleManager::model<SettingModel>()->assistantPage(), "");

    ModuleManager::getViewByName("setting")->dispatch("OpenServiceRequest");
    ASSERT_TRUE(game.waitForText("客服尚未开通"));
    game.step(0.5);
    game.save("setting-service");
    // This is the middle of the 960 by 640 screen, inside the message. The next tap, in a corner,
    // is outside and closes it.
    game.tap({480, 320});
    EXPECT_TRUE(game.isReadable("客服尚未开通"));
    game.tap({20, 20});
    EXPECT_FALSE(game.isReadable("客服尚未开通"));
}

TEST(Setting, SigningOutRestartsTheGame) {
    SettingsGame game;
    game.tap("注销");
    ASSERT_TRUE(game.waitForText("注销成功"));
    game.tap("sdkButton0");
    EXPECT_TRUE(isRestartWanted());
}

TEST(Setting, CardsAreSortedByTheKeysThatThePlayerChose) {
    SettingsGame game;
    const auto openSortWindow = [&] {
        CustomPopUpManager::addPopUp(make<SortWin>().get(), ModuleManager::view<SettingView>(), true);
        game.step(0.3);
    };
    const auto choose = [&](const char* key, const char* words) {
        game.tap(key);
        game.step(0.3);
        EXPECT_TRUE(game.isReadable(words)) << words;
        game.tap(words);
        game.step(0.3);
    };
    openSortWindow();
    choose("key1", "品质高->低");
    game.tap("key2");
    game.step(0.3);
    // The test looks for the opposite direction, because the chosen one is still readable on the
    // first key.
    EXPECT_FALSE(game.isReadable("品质低->高"))
        << "the quality is already the first sort key, so it must not be offered again";
    game.save("setting-sort-choices");
    game.tap("等级高->低");
    game.step(0.3);
    choose("key3", "准备值低->高");
    game.save("setting-sort");
    bool hasUpdate = false;
    auto* cardModel = ModuleManager::model<CardModel>();
    cardModel->on("UpdateCardWithoutItem", cardModel, [&] { hasUpdate = true; });
    game.tap("确认");
    EXPECT_TRUE(hasUpdate);

    auto cards = cardModel->getAllCard();
    sortCards(cards);
    // With very few cards, a wrong order could pass by chance.
    ASSERT_GT(cards.size(), 5u);
    EXPECT_TRUE(std::is_sorted(cards.begin(), cards.end(), [](const auto& a, const auto& b) {
        // Negated values sort from high to low. Cards with equal lv are compared by grade and, if
        // that is equal too, by round from low to high.
        return std::tuple(-a->lv, -a->grade, a->round) < std::tuple(-b->lv, -b->grade, b->round);
    }));

    // The window shows the saved choices again. Cancelling changes nothing.
    openSortWindow();
    for (const char* words : {"品质高->低", "等级高->低", "准备值低->高"})
        EXPECT_TRUE(game.isReadable(words)) << words;
    game.tap("恢复默认");
    EXPECT_FALSE(game.isReadable("品质高->低"));
    game.tap("取消");
    // The defaults were shown in the window but not saved, so the first key still has its old
    // number.
    EXPECT_EQ(DataManager::settingData->sortCard1, 3);

    // Saved settings belong to a player's name. Another name has no saved sort keys, so the number
    // falls back to 0.
    DataManager::userData->playerName = "别人";
    DataManager::getSettingData();
    EXPECT_EQ(DataManager::settingData->sortCard1, 0);
    DataManager::userData->level = 16;
    openSortWindow();
    // Without saved keys, the window suggests quality and level by itself.
    EXPECT_TRUE(game.isReadable("品质高->低") && game.isReadable("等级高->低"));
}

TEST(Setting, TheWindowIsInTheMiddleOfNarrowAndWideScreens) {
    for (const int width : {960, 1136}) {
        SettingsGame game(width);
        game.step(1);
        game.save("setting-" + std::to_string(width));
        const auto* window = ModuleManager::view<SettingView>();
        // The centre has to be at 480 on the narrow screen and at 568 on the wide one, give or
        // take 2.
        EXPECT_NEAR(window->boundsIn(game.stage()).centre().x, width / 2.0, 2);
        for (const char* words : {"开启屏幕震动", "小助手", "攻略", "注销"})
            EXPECT_TRUE(game.isReadable(words)) << words;
    }
}

TEST(Setting, DebugBuildsCanReplayAReport) {
    GameScreen screen;
    // Set before the SettingWin is made, so that the window is built with the controls of a debug
    // build.
    GameConfig::isDebugger = true;
    PlatformManager::channelData().isweibo = 1;
    const auto panel = screen.stage().add(make<SettingWin>());
    screen.step();
    screen.tap("战报回放");
    screen.step();
    screen.save("setting-report");
    std::string report;
    ModuleManager::registerModule<BattleModule>()->on(
        "Report", panel.get(), [&](const Event& event) { report = event.data.toText(); });
    screen.tap("确定");
    EXPECT_TRUE(screen.isReadable("确定"))
        << "the pop-up must stay open until the player has typed the key of a report";
    screen.tap({320, 255});
    screen.type("4711");
    screen.save("setting-debug");
    screen.tap("确定");
    EXPECT_EQ(report, "4711");
    EXPECT_FALSE(screen.isReadable("确定"));
    // The modules and both switches outlive this test, so they are put back for the following
    // ones.
    ModuleManager::removeAllModules();
    PlatformManager::channelData().isweibo = 0;
    GameConfig::isDebugger = false;
}
