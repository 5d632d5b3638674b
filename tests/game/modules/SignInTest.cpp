#include "engine/core/Log.h"
#include "engine/io/Store.h"
#include "game/Played.h"
#include "game/base/Hooks.h"
#include "game/controls/Create.h"
#include "game/manager/BuildSettings.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/PlatformManager.h"
#include "game/net/cmd/LoginCmd.h"
#include "game/platform/StandInExtensions.h"
#include "game/records/common/PayData.h"
#include "game/records/common/UserData.h"
#include "game/records/login/ChannelData.h"
#include "kit/List.h"
#include "kit/PopUps.h"
#include "kit/TextInput.h"

using namespace game;
using localserver::Server;
using localserver::WebFault;

namespace {

/// Reads messages in the log about things that the screen does not show.
struct Overheard {
    int attempts = 0;
    int failures = 0;
    int exitCode = -1;

    Overheard() {
        engine::setLogOutput([this](std::string_view line) {
            attempts += line.starts_with("connecting:");
            failures += line == "connect io error.";
            std::sscanf(std::string(line).c_str(), "the game ends with code %d", &exitCode);
        });
    }
    ~Overheard() { engine::setLogOutput({}); }
};

/// Makes the server silent from the next heartbeat on. Returns the handler that answered heartbeats before.
localserver::Handlers::Handler fallSilentWithTheFirstBeat(Server& server) {
    const auto beat = *server.on.find(LoginCmd::DEST, LoginCmd::HEARTBEAT);
    server.on.instead(LoginCmd::DEST, LoginCmd::HEARTBEAT,
                      [&server, beat](localserver::Player& player, const Value& request) {
                          server.switches.silent = true;
                          return beat(player, request);
                      });
    return beat;
}

}  // namespace

TEST(SignIn, ANewPlayerIsInTheGameAfterThreeTaps) {
    for (const auto& [width, height] : {std::pair{1136, 640}, std::pair{1024, 768}, std::pair{960, 640}}) {
        const std::string size = "-" + std::to_string(width);
        Played played(width, height);
        ASSERT_TRUE(played.sees("sdkInput"));
        played.save("login-channel" + size);
        played.signIn("liubei");
        played.save("login-servers" + size);
        played.pickServer();
        ASSERT_TRUE(played.sees("join"));
        played.step(1);
        played.save("login-character" + size);
        if (width > 960)
            continue;
        played.tap("join");
        ASSERT_TRUE(played.reads("%"));
        EXPECT_FALSE(DataManager::userData->playerName.empty());
        EXPECT_EQ(hooks().serverId(), 1);
    }
}

TEST(SignIn, EveryRefusalIsShownAndCanBeLeftAgain) {
    struct Case {
        const char* told;
        void (*goWrong)(Server&);
        // The button that closes the message. Null if the message disappears by itself.
        const char* leave = nullptr;
    };
    const Case cases[] = {
        {"异常登陆", [](Server& server) { server.switches.loginStatus = 0; }},
        {"禁止登陆", [](Server& server) { server.switches.loginStatus = 3; }},
        {"服务器已满", [](Server& server) { server.switches.refuseLogin = "服务器已满"; }, "我知道了"},
        {"网络异常", [](Server& server) { server.web.fail(WebFault::Refuse, 1, "/api"); }},
        {"网络异常", [](Server& server) { server.web.fail(WebFault::CutOff, 1, "/api"); }},
        {"网络异常", [](Server& server) { server.setOpen(false); }},
    };
    Played played;
    // The first two requests for the server list fail.
    played.server().web.fail(WebFault::Refuse, 2, "/android/quav");
    ASSERT_TRUE(played.sees("sdkInput"));
    played.tap("sdkButton0");
    EXPECT_TRUE(played.reads("网络异常"));
    ASSERT_TRUE(played.reads("桃园结义"));
    for (const Case& c : cases) {
        SCOPED_TRACE(c.told);
        c.goWrong(played.server());
        played.pickServer();
        EXPECT_TRUE(played.reads(c.told));
        played.step(0.1);
        played.save(std::string("refused-") + std::to_string(&c - cases));
        c.leave ? played.tap(c.leave) : played.step(2.5);
        EXPECT_FALSE(played.isReadable(c.told));
        EXPECT_TRUE(played.isReadable("桃园结义"));
        played.server().switches = {};
        played.server().setOpen(true);
    }
    // If the sign-in gets no reply, the player can choose a server again.
    played.server().web.fail(WebFault::Stall, 1, "/api");
    played.pickServer();
    EXPECT_TRUE(played.reads("正在登陆游戏"));
    played.step(1);
    played.save("signing-in");
    // There is a newer version, but the player may continue with the old one.
    played.server().switches.newVersion = "1:0";
    played.pickServer();
    EXPECT_TRUE(played.reads("您的版本过低"));
    played.save("refused-offered");
    played.tap("取消");
    EXPECT_TRUE(played.sees("join"));
}

TEST(SignIn, WhoMustUpdateSeesTheWayThere) {
    Played played;
    played.signIn();
    played.server().switches.newVersion = "1:1";
    played.pickServer();
    EXPECT_TRUE(played.reads("请及时更新"));
    EXPECT_TRUE(played.sees("updateGame"));
    played.save("refused-outdated");
}

TEST(SignIn, AnInvalidTokenEndsTheGameWithAWord) {
    Overheard overheard;
    Played played;
    played.signIn();
    played.server().switches.refuseNext = "请重新登录";
    played.pickServer();
    ASSERT_TRUE(played.reads("请重新登录"));
    EXPECT_EQ(overheard.exitCode, -1);
    played.tap("确 定");
    EXPECT_EQ(overheard.exitCode, 5);
}

TEST(SignIn, ACharacterNeedsAProperName) {
    const std::pair<const char*, const char*> refused[] = {
        {"七个字的名字啊", "请限制在6个字以内"},
        {"客服小二", "敏感词"},
        {"", "名字不能使用"},
        {"曹操", "名字已被使用"},
    };
    Played played;
    played.server().players.of("wei")->user().set("playerName", "曹操");
    played.signIn();
    played.pickServer();
    ASSERT_TRUE(played.sees("join"));
    auto* name = played.find<kit::TextInput>("characterName");
    for (const auto& [typed, told] : refused) {
        name->setText(typed);
        played.tap("join");
        EXPECT_TRUE(played.reads(told)) << typed;
        played.step(0.1);
        played.save("character-refused");
        played.tap({5, 630});
        EXPECT_EQ(name->text(), typed);
    }
    // The player changes his choice while the figures are still moving.
    played.step(1);
    played.tap("female");
    played.step(0.45);
    played.tap("male");
    played.step(1);
    auto *man = played.find("maleFigure"), *woman = played.find("femaleFigure");
    EXPECT_EQ(man->filter(), nullptr);
    EXPECT_NE(woman->filter(), nullptr);
    EXPECT_NEAR(man->scaleX(), 0.9, 1e-6);
    EXPECT_NEAR(woman->scaleX(), 0.6, 1e-6);
    EXPECT_NEAR(man->x(), 0, 1e-6);
    EXPECT_NEAR(woman->x(), -90, 1e-6);

    played.tap("randomName");
    EXPECT_FALSE(name->text().empty());
    name->setText("关羽");

    // The connection is lost while the player creates his character, and again when the character exists but
    // has not entered the game yet.
    Server& server = played.server();
    const auto reconnect = [&] {
        server.dropConnections();
        ASSERT_TRUE(played.reads("连接断开"));
        played.tap("重连中");
        ASSERT_TRUE(played.until([] { return kit::PopUps::all().empty(); }));
    };
    reconnect();
    played.step(0.5);
    EXPECT_EQ(name->text(), "关羽");
    const auto enter = *server.on.find(LoginCmd::DEST, LoginCmd::ENTER_GAME);
    bool wasSilent = false;
    server.on.instead(LoginCmd::DEST, LoginCmd::ENTER_GAME,
                      [&](localserver::Player& player, const Value& request) {
                          server.switches.silent = !std::exchange(wasSilent, true);
                          return enter(player, request);
                      });
    played.tap("join");
    ASSERT_TRUE(played.until([&] { return server.switches.silent; }));
    server.switches.silent = false;
    reconnect();
    ASSERT_TRUE(played.until([] { return DataManager::userData->playerName == "关羽"; }));
    EXPECT_EQ(DataManager::userData->sex, 1);
}

TEST(SignIn, AServerThatIsDeadOrDumbLeadsBackToTheList) {
    Overheard overheard;
    Played played;
    played.signIn();
    played.server().setOpen(false);
    played.pickServer();
    ASSERT_TRUE(played.reads("网络异常"));
    played.step(12);
    EXPECT_EQ(overheard.attempts, 1);

    played.server().setOpen(true);
    played.server().switches.silent = true;
    played.pickServer();
    ASSERT_TRUE(played.reads(text("lianjiezhong")));
    ASSERT_TRUE(played.reads("网络异常"));
    played.step(2.5);
    EXPECT_TRUE(kit::PopUps::all().empty());

    played.server().switches.silent = false;
    played.pickServer();
    ASSERT_TRUE(played.sees("join"));
    played.server().switches.silent = true;
    EXPECT_TRUE(played.reads("连接断开")) << "the heartbeat runs in the character screen";
    EXPECT_EQ(overheard.exitCode, -1);
}

TEST(SignIn, WhoChoosesHisCharacterHasTime) {
    Played played;
    Server& server = played.server();
    // Some servers answer heartbeats only after the player has entered the game.
    const auto beat = fallSilentWithTheFirstBeat(server);
    played.signIn();
    played.pickServer();
    ASSERT_TRUE(played.sees("join"));
    played.step(40);
    EXPECT_TRUE(kit::PopUps::all().empty());

    server.on.instead(LoginCmd::DEST, LoginCmd::HEARTBEAT, beat);
    server.switches.silent = false;
    server.switches.next = localserver::Mishap::Lost;
    played.tap("join");
    EXPECT_TRUE(played.reads("网络异常"));
    played.step(3);
    played.tap("join");
    ASSERT_TRUE(played.until([] { return !DataManager::userData->playerName.empty(); }));
    server.switches.silent = true;
    EXPECT_TRUE(played.reads("连接断开"));
}

TEST(SignIn, ALineThatIsDeadTwiceIsMended) {
    Played played;
    Server& server = played.server();
    fallSilentWithTheFirstBeat(server);
    played.signIn();
    played.pickServer();
    ASSERT_TRUE(played.sees("join"));
    ASSERT_TRUE(played.until([&] { return server.switches.silent; }));
    played.tap("join");
    ASSERT_TRUE(played.reads("网络异常"));
    played.step(3);
    played.tap("join");
    EXPECT_TRUE(played.reads("连接断开"));
}

TEST(SignIn, AHotelsPageIsNoServerListAndNoAnswer) {
    Played played;
    int asked = 0;
    const auto hotel = [&](const auto&) {
        ++asked;
        return localserver::WebAnswer{"<html><a href='http://wifi:80'>sign in</a></html>"};
    };
    played.signIn();
    played.server().web.route("/api/*/ioslogin.php", hotel);
    played.pickServer();
    EXPECT_TRUE(played.reads("网络异常"));
    played.server().web.route("/*/channel.xml", hotel);
    played.restart();
    EXPECT_TRUE(played.until([&] { return asked == 3; }));
}

TEST(SignIn, TheRecentServerFollowsAListThatComesLate) {
    Played played;
    played.signIn();
    played.pickServer();
    ASSERT_TRUE(played.sees("join"));
    const std::string web = std::to_string(played.server().web.port());
    const std::string list = "<channels><channel id='1' name='桃园结义' host='127.0.0.1' port='" +
                             std::to_string(played.server().port()) + "' hostPort='" + web +
                             "' assetsUrl='127.0.0.1:" + web + "' assetsSise='1'/></channels>";
    Store& account = Store::named("account");
    const auto moved = account["channelData"].to<ChannelData>();
    moved->port = 1;
    account.set("channelData", moved->toObject());
    account.flush();
    int asked = 0;
    played.server().web.route("/*/channel.xml", [&](const auto&) {
        return localserver::WebAnswer{++asked < 3 ? "<html>sign in</html>" : list};
    });
    played.restart();
    played.signIn();
    ASSERT_TRUE(played.until([&] { return asked == 3; }));
    played.step(1);
    played.tap("recentServer");
    EXPECT_TRUE(played.sees("join"));
}

TEST(SignIn, OneScreenStaysUntilTheNextIsThere) {
    Played played;
    played.server().players.of("bao")->user().set("playerName", "阿宝");
    ASSERT_TRUE(played.sees("sdkInput"));
    EXPECT_TRUE(played.find<kit::TextInput>("sdkInput")->hasFocus());
    played.signIn();
    played.pickServer();
    EXPECT_TRUE(played.until([&] {
        const bool isLoading = played.isReadable("%");
        EXPECT_TRUE(isLoading || played.isReadable("桃园结义") || played.isReadable("……"));
        return isLoading;
    }));
    EXPECT_FALSE(played.isReadable("桃园结义"));
}

TEST(SignIn, ADebugBuildFindsItsServerList) {
    Played played;
    BuildSettings::set("debugger", "1");
    played.restart();
    played.enter();
    EXPECT_FALSE(DataManager::cardMap.empty());
    GameConfig::isDebugger = false;
}

TEST(SignIn, ALongServerNameStaysOnItsButton) {
    Played played;
    played.server().web.route("/*/channel.xml", [](const auto&) {
        return localserver::WebAnswer{
            "<l><channel id='1' name='桃园结义'/><channel id='2' name='一百零八区 过五关斩六将'/></l>"};
    });
    played.signIn();
    played.step();
    played.save("login-long-name");
    const auto* cell = played.find<kit::List>("serverList")->cellAt(1);
    EXPECT_LE(
        dynamic_cast<const Container&>(*cell->childAt(cell->count() - 2)).children().back()->bounds().right(),
        220);
}

TEST(SignIn, ALostConnectionIsTakenUpAgainUntilNobodyAnswers) {
    Overheard overheard;
    Played played;
    played.enter();
    played.step(1);
    played.server().dropConnections();
    ASSERT_TRUE(played.reads("连接断开"));
    played.step(0.1);
    played.save("connection-lost");
    played.server().players.of("bao")->user().set("silver", 777);
    played.tap("重连中");
    EXPECT_TRUE(played.until([] { return DataManager::userData->silver == 777; }));
    EXPECT_FALSE(played.isReadable("正在重新连接"));

    played.server().setOpen(false);
    ASSERT_TRUE(played.reads("连接断开"));
    const int before = overheard.attempts;
    played.tap("重连中");
    EXPECT_TRUE(played.reads("正在重新连接"));
    EXPECT_TRUE(played.until([&] { return overheard.failures == 1; }));
    played.save("reconnecting");
    played.step(20);
    EXPECT_EQ(overheard.attempts, before + 3);
    played.step(10);
    EXPECT_TRUE(played.isReadable("网络异常"));
    EXPECT_FALSE(played.isReadable("正在重新连接"));
    played.step(60);
    EXPECT_EQ(overheard.attempts, before + 3);
    played.tap("确 定");
    EXPECT_EQ(overheard.exitCode, 1);
}

TEST(SignIn, WhatIsPaidForReachesThePurse) {
    Played played;
    played.enter();
    ASSERT_FALSE(DataManager::payMap.empty());
    const auto& offer = DataManager::payMap.rbegin()->second;
    const int before = DataManager::userData->gold, bought = 2 * offer->pay_value + offer->pay_give;
    for (const char* answer : {"取消", "支付"}) {
        PlatformManager::Pay(std::to_string(offer->id), offer->pay_price, "0");
        ASSERT_TRUE(played.sees("sdkWindow"));
        played.save("payment");
        EXPECT_EQ(DataManager::userData->gold, before);
        played.tap(answer);
        if (played.isReadable("支付已取消"))
            played.tap("知道了");
    }
    EXPECT_TRUE(played.until([&] { return DataManager::userData->gold == before + bought; }));
}

TEST(SignIn, LoggedOutByTheChannelTheGameStartsAnewForAnotherAccount) {
    Overheard overheard;
    Played played;
    played.signIn("bao");
    played.pickServer();
    ASSERT_TRUE(played.sees("join"));
    played.tap("channelFloatButton");
    played.step(0.1);
    played.save("user-centre");
    played.tap("注销账号");
    ASSERT_TRUE(played.reads("注销账号成功"));
    played.save("logged-out");
    played.tap("确定");
    EXPECT_EQ(overheard.exitCode, 0);
    EXPECT_TRUE(isRestartWanted());

    played.restart();
    ASSERT_TRUE(played.sees("sdkInput"));
    EXPECT_EQ(played.find<kit::TextInput>("sdkInput")->text(), "bao");
    played.signIn("huang");
    played.step(1);
    played.save("login-again");
    played.tap("recentServer");
    ASSERT_TRUE(played.sees("join"));
    played.find<kit::TextInput>("characterName")->setText("黄忠");
    played.tap("join");
    EXPECT_TRUE(played.until([&] { return played.server().players.of("huang")->name() == "黄忠"; }));
    EXPECT_EQ(played.server().players.of("bao")->name(), "");
}
