#include "engine/core/Event.h"
#include "engine/display/FindShown.h"
#include "engine/io/Store.h"
#include "game/Played.h"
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
#include "kit/Check.h"
#include "kit/ScrollContainer.h"

using namespace game;
using namespace game::setting;

namespace {

/// The game in the city, with the settings window open.
class Settings : public Played {
public:
    explicit Settings(int width = 960, const char* pages = nullptr) : Played(width, 640) {
        if (pages)
            server().web.route("/xml/*/sysButtonData.xml",
                               [pages](const auto&) { return localserver::WebAnswer{pages}; });
        enter();
        EXPECT_TRUE(
            until([] { return !ModuleManager::model<SettingModel>()->allSettingConfigData.empty(); }));
        open();
    }
    void open() {
        tap("更多");
        step(0.5);
        tap("设置");
        step(0.5);
    }
    bool isTicked(const char* box) { return find<kit::Check>(box)->isSelected(); }
};

struct BattleModule : Module {
    static constexpr const char* NAME = "battle";
    BattleModule() : Module(NAME) {}
};

}  // namespace

TEST(Setting, TheAssistantComesToTheCityForWhoWantsHim) {
    Settings played;
    played.save("settings");
    for (const bool isWanted : {true, false}) {
        played.tap("setting_xiaozhushou");
        ModuleManager::closeAllModule();
        played.step(0.5);
        EXPECT_EQ(findShown("小助手") != nullptr, isWanted);
        played.open();
    }
}

TEST(Setting, EachOptionTakesEffectAtOnceAndIsThereAfterARestart) {
    Settings played;
    SettingData& settings = *DataManager::settingData;
    ASSERT_TRUE(SoundManager::isMusic() && SoundManager::isEffect());
    const std::pair<const char*, const char*> options[] = {
        {"setting_zhandougewei", "isShowBattleGrid"},
        {"setting_xianshixuecao", "isShowBlood"},
        {"setting_sibaotexiao", "isShowTearEffect"},
        {"setting_yinxiao", "isEffect"},
        {"setting_yinyue", "isMusic"},
        {"setting_shake", "isShake"},
    };
    for (const auto& [box, field] : options) {
        EXPECT_TRUE(played.isTicked(box)) << box;
        played.tap(box);
        EXPECT_FALSE(played.isTicked(box) || settings.get(field).toBool()) << box;
    }
    EXPECT_FALSE(SoundManager::isMusic() || SoundManager::isEffect());

    // Read the settings from the disk, as the next run of the game does.
    const auto kept = make<Store>("setting");
    for (const auto& [box, field] : options) {
        EXPECT_TRUE(kept->has(field) && !(*kept)[field].toBool()) << field;
        settings.set(field, true);
    }
    DataManager::getSettingData();
    played.closeWindow();
    played.open();
    for (const auto& [box, field] : options)
        EXPECT_FALSE(played.isTicked(box)) << box;
    played.tap("setting_yinyue");
    EXPECT_TRUE(SoundManager::isMusic());
}

TEST(Setting, WhatTheServerKeepsFollowsItsAnswers) {
    Settings played;
    const char* const refusal = "setting_jujuemoshengren";
    const auto& settings = *DataManager::settingData;
    EXPECT_FALSE(played.isTicked(refusal));
    played.server().switches.refuseNext = "现在不行";
    played.tap(refusal);
    EXPECT_TRUE(played.reads("现在不行"));
    EXPECT_FALSE(played.isTicked(refusal) || settings.isShowInviteEffect);
    played.step(3);
    played.tap(refusal);
    EXPECT_TRUE(played.until([&] { return played.isTicked(refusal) && settings.isShowInviteEffect; }));
    EXPECT_EQ(played.server().lastRequest(SettingCmd::DEST, SettingCmd::SET_INVITE)["invite_flag"].toInt(),
              2);

    DataManager::changeSetting("isBindingMicroBlog", 1);
    played.closeWindow();
    played.open();
    played.server().switches.refuseNext = "微博太忙";
    played.tap("解绑微博");
    EXPECT_TRUE(played.reads("微博太忙"));
    EXPECT_EQ(settings.isBindingMicroBlog, 1);
    played.step(3);
    played.tap("解绑微博");
    EXPECT_TRUE(played.reads("绑定微博"));
    EXPECT_EQ(settings.isBindingMicroBlog, 0);
    EXPECT_EQ(make<Store>("setting")->get("isBindingMicroBlog", -1), 0);
}

TEST(Setting, ManyLinksScrollAndLeaveTheAccountButtonsFree) {
    std::string pages = "<list>";
    for (int id = 1; id <= 11; ++id)
        pages += "<item id='" + std::to_string(id) + "' label='攻略' url='http://127.0.0.1/guide'/>";
    pages += "</list>";
    Settings played(960, pages.c_str());
    played.save("setting-many-links");
    EXPECT_GT(played.find<kit::ScrollContainer>("webLinks")->maxScrollY(), 0);
    played.tap(text("setting_lingjingzhuxiao").c_str());
    EXPECT_TRUE(played.reads("注销账号成功"));
}

TEST(Setting, ASwitchLastsInWhateverTypeItIsGiven) {
    DataManager::changeSetting("isMusic", false);
    DataManager::getSettingData();
    EXPECT_EQ(DataManager::settingData->isMusic, 0);
    DataManager::changeSetting("isMusic", 1);
}

TEST(Setting, OffersOnlyPagesOfTheWebAndTheCustomerService) {
    Settings played(960,
                    "<list><item id='1' label='论坛' url='http://127.0.0.1/forum'/>"
                    "<item id='2' label='小助手' url='file:///etc/passwd'/></list>");
    EXPECT_TRUE(played.isReadable("论坛"));
    EXPECT_FALSE(played.isReadable("小助手"));
    EXPECT_EQ(ModuleManager::model<SettingModel>()->assistantPage(), "");

    ModuleManager::getViewByName("setting")->dispatch("OpenServiceRequest");
    ASSERT_TRUE(played.reads("客服电话"));
    played.step(0.5);
    played.save("setting-service");
    played.tap({480, 320});
    EXPECT_TRUE(played.isReadable("客服电话"));
    played.tap({20, 20});
    EXPECT_FALSE(played.isReadable("客服电话"));
}

TEST(Setting, SigningOutStartsTheGameOver) {
    Settings played;
    played.tap("注销");
    ASSERT_TRUE(played.reads("注销成功"));
    played.tap("sdkButton0");
    EXPECT_TRUE(isRestartWanted());
}

TEST(Setting, CardsAreSortedByTheKeysThatThePlayerChose) {
    Settings played;
    const auto open = [&] {
        CustomPopUpManager::addPopUp(make<SortWin>().get(), ModuleManager::view<SettingView>(), true);
        played.step(0.3);
    };
    const auto choose = [&](const char* key, const char* words) {
        played.tap(key);
        played.step(0.3);
        EXPECT_TRUE(played.isReadable(words)) << words;
        played.tap(words);
        played.step(0.3);
    };
    open();
    choose("key1", "品质高->低");
    played.tap("key2");
    played.step(0.3);
    EXPECT_FALSE(played.isReadable("品质低->高")) << "the first key uses it up";
    played.save("setting-sort-choices");
    played.tap("等级高->低");
    played.step(0.3);
    choose("key3", "准备值低->高");
    played.save("setting-sort");
    bool isTold = false;
    auto* store = ModuleManager::model<CardModel>();
    store->on("UpdateCardWithoutItem", store, [&] { isTold = true; });
    played.tap("确认");
    EXPECT_TRUE(isTold);

    auto cards = store->getAllCard();
    sortCards(cards);
    ASSERT_GT(cards.size(), 5u);
    EXPECT_TRUE(std::is_sorted(cards.begin(), cards.end(), [](const auto& a, const auto& b) {
        return std::tuple(-a->lv, -a->grade, a->round) < std::tuple(-b->lv, -b->grade, b->round);
    }));

    // The window shows the saved choices again. Cancelling changes nothing.
    open();
    for (const char* words : {"品质高->低", "等级高->低", "准备值低->高"})
        EXPECT_TRUE(played.isReadable(words)) << words;
    played.tap("恢复默认");
    EXPECT_FALSE(played.isReadable("品质高->低"));
    played.tap("取消");
    EXPECT_EQ(DataManager::settingData->sortCard1, 3);

    DataManager::userData->playerName = "别人";
    DataManager::getSettingData();
    EXPECT_EQ(DataManager::settingData->sortCard1, 0);
    DataManager::userData->level = 16;
    open();
    EXPECT_TRUE(played.isReadable("品质高->低") && played.isReadable("等级高->低"));
}

TEST(Setting, Pictures) {
    for (const int width : {960, 1136}) {
        Settings played(width);
        played.step(1);
        played.save("setting-" + std::to_string(width));
        const auto* window = ModuleManager::view<SettingView>();
        EXPECT_NEAR(window->boundsIn(played.stage()).centre().x, width / 2.0, 2);
        for (const char* words : {"开启屏幕震动", "小助手", "攻略", "注销"})
            EXPECT_TRUE(played.isReadable(words)) << words;
    }
}

TEST(Setting, DebugBuildsPlayReportsAgain) {
    GameScreen screen;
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
    EXPECT_TRUE(screen.isReadable("确定")) << "nothing was typed yet";
    screen.tap({320, 255});
    screen.type("4711");
    screen.save("setting-debug");
    screen.tap("确定");
    EXPECT_EQ(report, "4711");
    EXPECT_FALSE(screen.isReadable("确定"));
    ModuleManager::removeAllModules();
    PlatformManager::channelData().isweibo = 0;
    GameConfig::isDebugger = false;
}
