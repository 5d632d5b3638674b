/*
 * Plays the way into the game against a local server: account, server list, character, loading,
 * payment and the return after a lost connection. A test prepares a fault through the server's
 * switches, its web routes or a replaced handler, taps as a player would, and waits for the text
 * or object that must appear. Connection attempts and the exit code are read from the log by
 * LogReader. Order matters: a fault has to be set before the tap that sends the request, and taken
 * back before an attempt that should succeed.
 */
#include "engine/core/Log.h"
#include "engine/io/Store.h"
#include "game/WholeGame.h"
#include "game/controls/Create.h"
#include "game/manager/BuildSettings.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/PlatformManager.h"
#include "game/modules/createCharacter/AutoSizeAlert.h"
#include "game/modules/createCharacter/CreateCharacterModel.h"
#include "game/net/cmd/LoginCmd.h"
#include "game/platform/StandInExtensions.h"
#include "game/records/common/PayData.h"
#include "game/records/common/UserData.h"
#include "game/records/login/ChannelData.h"
#include "game/utils/Hooks.h"
#include "kit/List.h"
#include "kit/PopUps.h"
#include "kit/TextInput.h"
#include "localserver/people/SimulatedPlayers.h"

using namespace game;
using localserver::Server;
using localserver::WebFault;

namespace {

/// Reads messages in the log about things that the screen does not show.
struct LogReader {
    int connectionAttempts = 0;
    int connectionFailures = 0;
    int exitCode = -1;

    // The log output is shared by the program and keeps a pointer to this object, so the
    // destructor has to put back the default. The tests declare the reader before the game. It is
    // therefore destroyed after the game and catches the last lines as well.
    LogReader() {
        engine::setLogOutput([this](std::string_view line) {
            connectionAttempts += line.starts_with("connecting:");
            connectionFailures += line == "connect io error.";
            // sscanf() needs a terminated string, which a string_view does not promise. A line
            // that does not match leaves exitCode as it is, so -1 means that no end of the game
            // has been logged.
            std::sscanf(std::string(line).c_str(), "the game ends with code %d", &exitCode);
        });
    }
    ~LogReader() { engine::setLogOutput({}); }
};

}  // namespace

TEST(SignIn, ANewPlayerEntersTheGameWithThreeTaps) {
    for (const auto& [width, height] : {std::pair{1136, 640}, std::pair{1024, 768}, std::pair{960, 640}}) {
        const std::string size = "-" + std::to_string(width);
        WholeGame game(width, height);
        ASSERT_TRUE(game.waitForObject("sdkInput"));
        game.save("login-channel" + size);
        game.signIn("liubei");
        game.save("login-servers" + size);
        game.pickServer();
        ASSERT_TRUE(game.waitForObject("join"));
        game.step(1);
        game.save("login-character" + size);
        // The wider screens are played up to the character and saved as pictures. The narrow one
        // goes on into the game.
        if (width > 960)
            continue;
        game.tap("join");
        ASSERT_TRUE(game.waitForText("%"));
        // No name was typed, so the game itself must have offered one.
        EXPECT_FALSE(DataManager::userData->playerName.empty());
        EXPECT_EQ(hooks().serverId(), 1);
    }
}

TEST(SignIn, EveryRefusalIsShownAndThePlayerCanTryAgain) {
    struct Case {
        const char* message;
        void (*causeRefusal)(Server&);
        // The button that closes the message. Null if the message disappears by itself.
        const char* closeButton = nullptr;
    };
    const Case cases[] = {
        {"异常登陆", [](Server& server) { server.switches.loginStatus = 0; }},
        {"禁止登陆", [](Server& server) { server.switches.loginStatus = 3; }},
        {"服务器已满", [](Server& server) { server.switches.loginRefusal = "服务器已满"; }, "我知道了"},
        {"网络异常", [](Server& server) { server.web.failNextRequests(WebFault::Refuse, 1, "/api"); }},
        {"网络异常", [](Server& server) { server.web.failNextRequests(WebFault::CutOff, 1, "/api"); }},
        {"网络异常", [](Server& server) { server.setOpen(false); }},
    };
    WholeGame game;
    // The first two requests for the server list fail.
    game.server().web.failNextRequests(WebFault::Refuse, 2, "/android/quav");
    ASSERT_TRUE(game.waitForObject("sdkInput"));
    game.tap("sdkButton0");
    EXPECT_TRUE(game.waitForText("网络异常"));
    // The list appears without another tap, so the client has repeated the failed request by
    // itself.
    ASSERT_TRUE(game.waitForText("桃园结义"));
    for (const Case& testCase : cases) {
        SCOPED_TRACE(testCase.message);
        testCase.causeRefusal(game.server());
        game.pickServer();
        EXPECT_TRUE(game.waitForText(testCase.message));
        game.step(0.1);
        // The distance from the start of the array is the number of the case, which names the
        // pictures refused-0 to refused-5.
        game.save(std::string("refused-") + std::to_string(&testCase - cases));
        testCase.closeButton ? game.tap(testCase.closeButton) : game.step(2.5);
        EXPECT_FALSE(game.isReadable(testCase.message));
        EXPECT_TRUE(game.isReadable("桃园结义"));
        // Takes back the switches and the closed server, whichever the case has used. The web
        // faults need no reset, as they were set for a single request.
        game.server().switches = {};
        game.server().setOpen(true);
    }
    // If the sign-in gets no reply, the player can choose a server again.
    game.server().web.failNextRequests(WebFault::Stall, 1, "/api");
    game.pickServer();
    EXPECT_TRUE(game.waitForText("正在登陆游戏"));
    game.step(1);
    game.save("signing-in");
    // There is a newer version, but the player may continue with the old one.
    game.server().switches.newVersion = "1:0";
    game.pickServer();
    EXPECT_TRUE(game.waitForText("您的版本过低"));
    game.save("refused-offered");
    game.tap("取消");
    EXPECT_TRUE(game.waitForObject("join"));
}

TEST(SignIn, APlayerWithAnOldVersionGetsAButtonForTheUpdate) {
    WholeGame game;
    game.signIn();
    // The 1 in second place takes away the choice. With 1:0 the player could cancel and go on,
    // here he gets the button for the update.
    game.server().switches.newVersion = "1:1";
    game.pickServer();
    EXPECT_TRUE(game.waitForText("请及时更新"));
    EXPECT_TRUE(game.waitForObject("updateGame"));
    game.save("refused-outdated");
}

TEST(SignIn, AnInvalidTokenEndsTheGameAfterAMessage) {
    LogReader logReader;
    WholeGame game;
    game.signIn();
    game.server().switches.nextRefusal = "请重新登录";
    game.pickServer();
    ASSERT_TRUE(game.waitForText("请重新登录"));
    // The player has to be able to read the message first: the game ends with code 5 at the tap
    // and not before.
    EXPECT_EQ(logReader.exitCode, -1);
    game.tap("确 定");
    EXPECT_EQ(logReader.exitCode, 5);
}

TEST(SignIn, ACharacterNeedsAnAllowedName) {
    // In turn: seven characters where six are allowed, a forbidden word, no name at all, and a
    // name that another account has taken.
    const std::pair<const char*, const char*> refusedNames[] = {
        {"七个字的名字啊", "请限制在6个字以内"},
        {"客服小二", "敏感词"},
        {"", "名字不能使用"},
        {"曹操", "名字已被使用"},
    };
    WholeGame game;
    game.server().players.findOrCreate("wei")->userData().set("playerName", "曹操");
    game.signIn();
    game.pickServer();
    ASSERT_TRUE(game.waitForObject("join"));
    auto* name = game.find<kit::TextInput>("characterName");
    for (const auto& [nameToTry, message] : refusedNames) {
        name->setText(nameToTry);
        game.tap("join");
        EXPECT_TRUE(game.waitForText(message)) << nameToTry;
        game.step(0.1);
        game.save("character-refused");
        // A tap at the edge of the screen closes the message. The typed name must survive, so that
        // the player can correct it.
        game.tap({5, 630});
        EXPECT_EQ(name->text(), nameToTry);
    }
    // Some servers refuse without a text.
    game.server().on.replace(LoginCmd::CREATE_CHARACTER, [] { return localserver::result(0); });
    name->setText("关羽");
    game.tap("join");
    EXPECT_TRUE(game.waitForText("异常登陆"));
    game.tap({5, 630});
    // A message can have several rows, the first of which may be the widest, or be wider than the screen.
    for (const char* message : {"这个名字已被使用，请换一个名字。\n谢谢！",
                                "这个名字已被使用，请换一个名字。名字可以有二到六个汉字、字母或数字，但是不能"
                                "有空格，也不能有敏感词。"}) {
        const auto refusal = createCharacter::AutoSizeAlert::show(message);
        game.step(0.1);
        // The first child of the alert is its box and the last one holds the rows of text. The
        // first row has to end inside the box, and the box has to begin inside the screen.
        const Rect box = refusal->childAt(0)->bounds();
        const auto& rows = dynamic_cast<const Container&>(*refusal->children().back());
        EXPECT_LT(rows.x() + rows.childAt(0)->bounds().right(), box.right()) << message;
        EXPECT_GT(box.x, 0) << message;
        game.tap({5, 630});
    }

    // Emptied first, so that a text in the field can come only from the button.
    name->setText("");
    game.tap("randomName");
    EXPECT_FALSE(name->text().empty());

    const auto& model = *ModuleManager::model<createCharacter::CreateCharacterModel>();
    // A clash would be rare in a few tries. With 20000 names, half of them for each value of the
    // argument, it is much more likely to be seen.
    for (int i = 0; i < 20000; ++i) {
        const std::string offeredName = model.randomName(i % 2);
        EXPECT_FALSE(localserver::simulatedPlayerByName(offeredName)) << offeredName << " is already taken";
    }
}

TEST(SignIn, TheFiguresFollowAChoiceThatIsChangedWhileTheyMove) {
    WholeGame game;
    game.signIn();
    game.pickServer();
    ASSERT_TRUE(game.waitForObject("join"));
    game.step(1);
    game.tap("female");
    // The figures are still on their way when the choice changes. They must nevertheless reach the
    // exact end values below, with nothing left over from the movement that was broken off.
    game.step(0.45);
    game.tap("male");
    game.step(1);
    auto *man = game.find("maleFigure"), *woman = game.find("femaleFigure");
    EXPECT_EQ(man->filter(), nullptr);
    EXPECT_NE(woman->filter(), nullptr);
    EXPECT_NEAR(man->scaleX(), 0.9, 1e-6);
    EXPECT_NEAR(woman->scaleX(), 0.6, 1e-6);
    EXPECT_NEAR(man->x(), 0, 1e-6);
    EXPECT_NEAR(woman->x(), -90, 1e-6);
    game.tap("join");
    ASSERT_TRUE(game.waitUntil([] { return !DataManager::userData->playerName.empty(); }));
    // The choice must reach the player's data and not just the picture. The male figure belongs to
    // 1.
    EXPECT_EQ(DataManager::userData->sex, 1);
}

// The connection is lost while the player creates his character, and again when the character exists but has
// not entered the game yet.
TEST(SignIn, ACharacterIsCreatedAlthoughTheConnectionIsLostTwice) {
    WholeGame game;
    // A player of another account was in the game before.
    DataManager::userData->replacePlayer({{"id", 7}, {"playerName", "曹操"}});
    Server& server = game.server();
    game.signIn();
    game.pickServer();
    ASSERT_TRUE(game.waitForObject("join"));
    auto* name = game.find<kit::TextInput>("characterName");
    name->setText("关羽");
    // Waits until no pop-up is left, so that the next taps reach the screen below.
    const auto reconnect = [&] {
        server.dropConnections();
        ASSERT_TRUE(game.waitForText("连接断开"));
        game.tap("重连中");
        ASSERT_TRUE(game.waitUntil([] { return kit::PopUps::all().empty(); }));
    };
    reconnect();
    game.step(0.5);
    // The reconnection must not clear what the player has typed.
    EXPECT_EQ(name->text(), "关羽");
    const auto enterHandler = *server.on.find(LoginCmd::ENTER_GAME);
    bool wasSilent = false;
    server.on.replace(LoginCmd::ENTER_GAME, [&](localserver::Player& player, const Value& request) {
        // The first request finds wasSilent false and makes the server silent. Later ones find it
        // true and get their reply. The real handler runs in both cases, so the server does its
        // part although the client does not hear of it.
        server.switches.isSilent = !std::exchange(wasSilent, true);
        return enterHandler(player, request);
    });
    game.tap("join");
    ASSERT_TRUE(game.waitUntil([&] { return server.switches.isSilent; }));
    // Has to come before the reconnection, whose own requests need replies.
    server.switches.isSilent = false;
    reconnect();
    ASSERT_TRUE(game.waitUntil([] { return DataManager::userData->playerName == "关羽"; }));
    EXPECT_EQ(DataManager::userData->sex, 1);
}

TEST(SignIn, IfTheServerDoesNotAnswerThePlayerReturnsToTheServerList) {
    LogReader logReader;
    WholeGame game;
    game.signIn();
    game.server().setOpen(false);
    game.pickServer();
    ASSERT_TRUE(game.waitForText("网络异常"));
    game.step(12);
    // Twelve seconds later there is still a single attempt. At this stage the client does not try
    // again by itself but leaves that to the player.
    EXPECT_EQ(logReader.connectionAttempts, 1);

    game.server().setOpen(true);
    // Now the connection can be opened but nothing is answered, so the client has to end the wait
    // by itself.
    game.server().switches.isSilent = true;
    game.pickServer();
    ASSERT_TRUE(game.waitForText(text("lianjiezhong")));
    ASSERT_TRUE(game.waitForText("网络异常"));
    game.step(2.5);
    EXPECT_TRUE(kit::PopUps::all().empty());

    game.server().switches.isSilent = false;
    game.pickServer();
    EXPECT_TRUE(game.waitForObject("join"));
    // None of these failures may end the game.
    EXPECT_EQ(logReader.exitCode, -1);
}

TEST(SignIn, ThePlayerCanTakeHisTimeToCreateACharacter) {
    WholeGame game;
    Server& server = game.server();
    // Some servers refuse heartbeats until the player has entered the game, and close the connection.
    int earlyHeartbeats = 0;
    const auto heartbeatHandler = *server.on.find(LoginCmd::HEARTBEAT);
    server.on.replace(LoginCmd::HEARTBEAT, [&](localserver::Player& player, const Value& request) {
        // isNone() is true until the first request to enter has arrived. A heartbeat before that
        // adds 1, a later one adds 0.
        earlyHeartbeats += server.lastRequest(LoginCmd::ENTER_GAME).isNone();
        return heartbeatHandler(player, request);
    });
    game.signIn();
    game.pickServer();
    ASSERT_TRUE(game.waitForObject("join"));
    // During 40 seconds on this screen, the absence of heartbeats must not be taken for a lost
    // connection.
    game.step(40);
    EXPECT_TRUE(kit::PopUps::all().empty());

    // One lost request is reported as a network error, and the same button can send it again. It
    // does not yet count as a lost connection.
    server.switches.nextFault = localserver::RequestFault::Lost;
    game.tap("join");
    EXPECT_TRUE(game.waitForText("网络异常"));
    game.step(3);
    game.tap("join");
    ASSERT_TRUE(game.waitUntil([] { return !DataManager::userData->playerName.empty(); }));
    EXPECT_EQ(earlyHeartbeats, 0);
    server.switches.isSilent = true;
    // Nothing is tapped here, so the client has to notice the silence by itself.
    EXPECT_TRUE(game.waitForText("连接断开"));
}

TEST(SignIn, AfterTwoRequestsWithoutAReplyThePlayerCanReconnect) {
    WholeGame game;
    Server& server = game.server();
    game.signIn();
    game.pickServer();
    ASSERT_TRUE(game.waitForObject("join"));
    // The silence stays on for both taps. The first missing reply is shown as a network error, and
    // after the second the connection is given up.
    server.switches.isSilent = true;
    game.tap("join");
    ASSERT_TRUE(game.waitForText("网络异常"));
    game.step(3);
    game.tap("join");
    EXPECT_TRUE(game.waitForText("连接断开"));
}

TEST(SignIn, AByteOrderMarkAndALineBreakAroundTheLoginReplyAreIgnored) {
    WholeGame game;
    game.signIn();
    game.server().web.route("/api/*/ioslogin.php", [&](const auto& request) {
        const std::string account = request["sessionId"];
        // The three bytes at the start are the byte order mark in UTF-8. The last escape ends
        // before the o, which is not a hexadecimal digit. The token comes from the same server, so
        // that the following login can be accepted.
        return localserver::WebAnswer{"\xEF\xBB\xBFok:1:1:" + account + ":" + account + ":" + account +
                                      ":0:1:0:0:::::" + game.server().players.createToken(account) + "\r\n"};
    });
    game.pickServer();
    EXPECT_TRUE(game.waitForObject("join"));
}

TEST(SignIn, AWebPageInPlaceOfAReplyCountsAsANetworkError) {
    WholeGame game;
    int requestCount = 0;
    const auto answerWithLoginPage = [&](const auto&) {
        ++requestCount;
        // The address in the page contains colons, as a real login reply does, so colons alone
        // must not make it pass for one.
        return localserver::WebAnswer{"<html><a href='http://wifi:80'>sign in</a></html>"};
    };
    game.signIn();
    game.server().web.route("/api/*/ioslogin.php", answerWithLoginPage);
    game.pickServer();
    EXPECT_TRUE(game.waitForText("网络异常"));
    // Replaced after the player has chosen a server, because that needed the real list.
    game.server().web.route("/*/channel.xml", answerWithLoginPage);
    game.restart();
    // One request came from the login. After the restart the list is requested twice, since the
    // client tries again when it gets a page instead of a list.
    EXPECT_TRUE(game.waitUntil([&] { return requestCount == 3; }));
}

TEST(SignIn, TheRecentServerIsUpdatedFromAServerListThatArrivesLate) {
    WholeGame game;
    game.signIn();
    game.pickServer();
    ASSERT_TRUE(game.waitForObject("join"));
    const std::string web = std::to_string(game.server().web.port());
    const std::string list = "<channels><channel id='1' name='桃园结义' host='127.0.0.1' port='" +
                             std::to_string(game.server().port()) + "' hostPort='" + web +
                             "' assetsUrl='127.0.0.1:" + web + "' assetsSise='1'/></channels>";
    Store& account = Store::named("account");
    const auto oldChannel = account["channelData"].to<ChannelData>();
    // The saved channel now has a port that does not lead to the server. Reaching the character
    // screen at the end therefore needs the port from the list.
    oldChannel->port = 1;
    account.set("channelData", oldChannel->toObject());
    // Written to the disk before the restart, so that the new run finds the changed port.
    account.flush();
    int requestCount = 0;
    game.server().web.route("/*/channel.xml", [&](const auto&) {
        // The first two requests get a page that is no list, and the third gets the real one.
        return localserver::WebAnswer{++requestCount < 3 ? "<html>sign in</html>" : list};
    });
    game.restart();
    game.signIn();
    ASSERT_TRUE(game.waitUntil([&] { return requestCount == 3; }));
    game.step(1);
    game.tap("recentServer");
    EXPECT_TRUE(game.waitForObject("join"));
}

TEST(SignIn, EachScreenStaysVisibleUntilTheNextOneIsReady) {
    WholeGame game;
    // signIn() uses this account if no other is given. With a name it already has a character, so
    // the server list leads straight to the loading screen.
    game.server().players.findOrCreate("bao")->userData().set("playerName", "阿宝");
    ASSERT_TRUE(game.waitForObject("sdkInput"));
    EXPECT_TRUE(game.find<kit::TextInput>("sdkInput")->hasFocus());
    game.signIn();
    game.pickServer();
    // The condition runs repeatedly while the test waits, so the check inside looks for an empty
    // screen at many moments and not just at the end.
    EXPECT_TRUE(game.waitUntil([&] {
        const bool isLoading = game.isReadable("%");
        EXPECT_TRUE(isLoading || game.isReadable("桃园结义") || game.isReadable("……"));
        return isLoading;
    }));
    EXPECT_FALSE(game.isReadable("桃园结义"));
}

TEST(SignIn, ADebugBuildFindsItsServerList) {
    WholeGame game;
    // Set before the restart, so that it is in force when the game starts anew.
    BuildSettings::set("debugger", "1");
    game.restart();
    game.enter();
    EXPECT_FALSE(DataManager::cardMap.empty());
    GameConfig::isDebugger = false;
}

TEST(SignIn, ALongServerNameStaysOnItsButton) {
    WholeGame game;
    game.server().web.route("/*/channel.xml", [](const auto&) {
        return localserver::WebAnswer{
            "<l><channel id='1' name='桃园结义'/><channel id='2' name='一百零八区 过五关斩六将'/></l>"};
    });
    game.signIn();
    game.step();
    game.save("login-long-name");
    // Cell 1 is the second channel, the one with the long name.
    const auto* cell = game.find<kit::List>("serverList")->cellAt(1);
    // The label is the last child of the cell's last child but one. This lookup depends on the
    // order of the children, so it has to follow a change in the cell's structure.
    EXPECT_LE(
        dynamic_cast<const Container&>(*cell->childAt(cell->count() - 2)).children().back()->bounds().right(),
        220);
}

TEST(SignIn, AfterALostConnectionThePlayerCanReconnectWhileTheServerAnswers) {
    LogReader logReader;
    WholeGame game;
    game.enter();
    game.step(1);
    game.server().dropConnections();
    ASSERT_TRUE(game.waitForText("连接断开"));
    game.step(0.1);
    game.save("connection-lost");
    // Changed while the client is away. It can learn of the 777 only if it loads the player's data
    // again after the reconnection.
    game.server().players.findOrCreate("bao")->userData().set("silver", 777);
    game.tap("重连中");
    EXPECT_TRUE(game.waitUntil([] { return DataManager::userData->silver == 777; }));
    EXPECT_FALSE(game.isReadable("正在重新连接"));

    game.server().setOpen(false);
    ASSERT_TRUE(game.waitForText("连接断开"));
    // Counted after the loss and before the tap, so the three attempts below belong to this
    // reconnection alone.
    const int attemptsBefore = logReader.connectionAttempts;
    game.tap("重连中");
    EXPECT_TRUE(game.waitForText("正在重新连接"));
    EXPECT_TRUE(game.waitUntil([&] { return logReader.connectionFailures == 1; }));
    game.save("reconnecting");
    game.step(20);
    EXPECT_EQ(logReader.connectionAttempts, attemptsBefore + 3);
    game.step(10);
    EXPECT_TRUE(game.isReadable("网络异常"));
    EXPECT_FALSE(game.isReadable("正在重新连接"));
    game.step(60);
    // Three attempts are the limit: another minute adds none. The player can then confirm the
    // message, which ends the game with code 1.
    EXPECT_EQ(logReader.connectionAttempts, attemptsBefore + 3);
    game.tap("确 定");
    EXPECT_EQ(logReader.exitCode, 1);
}

TEST(SignIn, ThePlayerReceivesTheGoldThatHeHasPaidFor) {
    WholeGame game;
    game.enter();
    ASSERT_FALSE(DataManager::payMap.empty());
    const auto& offer = DataManager::payMap.rbegin()->second;
    // A pay_value of 100 and a pay_give of 10 would bring 2 * 100 + 10 = 210 gold.
    const int goldBefore = DataManager::userData->gold, boughtGold = 2 * offer->pay_value + offer->pay_give;
    for (const char* answer : {"取消", "支付"}) {
        PlatformManager::Pay(std::to_string(offer->id), offer->pay_price, "0");
        ASSERT_TRUE(game.waitForObject("sdkWindow"));
        game.save("payment");
        // In the second round this also shows that the cancelled payment brought no gold.
        EXPECT_EQ(DataManager::userData->gold, goldBefore);
        game.tap(answer);
        if (game.isReadable("支付已取消"))
            game.tap("知道了");
    }
    EXPECT_TRUE(game.waitUntil([&] { return DataManager::userData->gold == goldBefore + boughtGold; }));
}

TEST(SignIn, AfterLoggingOutThePlayerCanUseAnotherAccount) {
    LogReader logReader;
    WholeGame game;
    game.signIn("bao");
    game.pickServer();
    ASSERT_TRUE(game.waitForObject("join"));
    game.tap("channelFloatButton");
    game.step(0.1);
    game.save("user-centre");
    game.tap("切换账号");
    ASSERT_TRUE(game.waitForText("注销账号成功"));
    game.save("logged-out");
    game.tap("确定");
    EXPECT_EQ(logReader.exitCode, 0);
    EXPECT_TRUE(isRestartWanted());

    game.restart();
    ASSERT_TRUE(game.waitForObject("sdkInput"));
    // The field offers the last account, although the player has logged out of it.
    EXPECT_EQ(game.find<kit::TextInput>("sdkInput")->text(), "bao");
    game.signIn("huang");
    game.step(1);
    game.save("login-again");
    // The last server is remembered as well, even though the account is a different one.
    game.tap("recentServer");
    ASSERT_TRUE(game.waitForObject("join"));
    game.find<kit::TextInput>("characterName")->setText("黄忠");
    game.tap("join");
    // The name has to land on the new account. The empty name of the first account below shows
    // that the character was not created with the old login.
    EXPECT_TRUE(
        game.waitUntil([&] { return game.server().players.findOrCreate("huang")->name() == "黄忠"; }));
    EXPECT_EQ(game.server().players.findOrCreate("bao")->name(), "");
}
