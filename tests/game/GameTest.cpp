/*
 * Runs the game client against a local server and checks how it starts, updates its files, reacts
 * to Escape, goes to the background, reconnects and reports uncaught errors. Most tests create a
 * WholeGame, bring it to a certain point with enter() or with the single steps signIn, pickServer
 * and "join", then cause a fault and wait for a text, an object or a module to appear. They reach
 * into both sides: the server's switches and handlers cause the faults, and the client's static
 * managers show the result. Because settings, player data and modules are static, the order in
 * which a test sets them and creates the game matters.
 */
#include "game/Game.h"

#include <sqlite3.h>

#include <cstdlib>

#include "engine/core/Guard.h"
#include "engine/io/Files.h"
#include "game/WholeGame.h"
#include "game/base/Model.h"
#include "game/controls/Create.h"
#include "game/controls/cards/SortWin.h"
#include "game/controls/shops/TowerShopBuyWin.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/controls/windows/ErrorTip.h"
#include "game/controls/windows/QuestionPopup.h"
#include "game/controls/windows/WarnTipPopup.h"
#include "game/controls/windows/Window.h"
#include "game/manager/BuildSettings.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/SoundManager.h"
#include "game/net/SocketConnection.h"
#include "game/net/cmd/LoginCmd.h"
#include "game/records/common/SettingData.h"
#include "game/records/common/UserData.h"
#include "game/records/copy/DungeonRules.h"
#include "game/support/GameScreen.h"
#include "game/utils/Hooks.h"
#include "kit/List.h"
#include "kit/PopUps.h"
#include "kit/Theme.h"
#include "localserver/rooms/DungeonRoom.h"
#include "localserver/rooms/Rooms.h"
#include "support/LogCapture.h"

using namespace game;

namespace {

// The order of the entries counts, because the first test compares the whole text. It must be
// emptied before each case.
std::string events;

// Replaces a feature that is needed to continue an interrupted battle, and records what this feature is told.
template <int number>
struct FakeModule : Module {
    // The template's number selects a name here, so each number gives a class of its own that
    // ModuleManager can tell apart. FakeModule<1> stands in for "copy", for example.
    static constexpr std::array NAMES{"battle", "copy", "arena", "noticeBoard"};
    static constexpr const char* NAME = NAMES[number];
    FakeModule() : Module(NAME) {}
    void initialize() override {
        build<Window>();
        // Requests are recorded without the module's name and commands with it, so the test checks
        // which module gets a command but not which one hears a request.
        for (const char* request : {"join_room", "join_cangb", "FindArenaRoom"})
            on(request, this, [request] { events += std::string(request) + " "; });
        for (const char* command : {"Reload", "ResumeBattle", "AwaitDraw"})
            on(command, this, [command] { events += std::string(NAME) + ":" + command + " "; });
    }
};

/// While this object exists, new local servers save their players in this file.
struct PlayersFile {
    // The process number keeps test programs that run at the same time from sharing a file.
    const std::string path = testing::TempDir() + "game-test-" + std::to_string(getpid()) + ".db";
    // The variable must be set before a server is created, so declare this object before the
    // WholeGame. It is then also destroyed after the game, and the file is removed last.
    PlayersFile() { setenv("SERVER_FILE", path.c_str(), 1); }
    ~PlayersFile() {
        unsetenv("SERVER_FILE");
        std::remove(path.c_str());
    }
};

std::string openWindowName() {
    View* window = ModuleManager::showingWindow();
    return window ? dynamic_cast<Module*>(window->owner())->name() : "";
}

}  // namespace

TEST(Game, ContinuesAnInterruptedBattle) {
    struct Case {
        int isNewer, fightFlag;
        std::string window, expectedEvents;
    };
    // The flag counts only if isNewer is 1: the first case has flag 3 but must do nothing, while
    // the fourth has the same flag and resumes the battle in "copy". Flag 2 tells two modules
    // something but opens no window, and flag 0 opens only the notice board.
    const Case cases[] = {
        {0, 3, "", ""},
        {1, 0, "noticeBoard", ""},
        {1, 2, "", "battle:Reload copy:AwaitDraw "},
        {1, 3, "copy", "battle:Reload alone join_room copy:ResumeBattle "},
        {1, 7, "copy", "battle:Reload join_cangb copy:ResumeBattle "},
        {1, 1, "arena", "battle:Reload FindArenaRoom arena:ResumeBattle "},
    };
    GameScreen screen;
    const Hooks former = hooks();
    // Records when the hook is called. Of these cases, only flag 3 expects it, after
    // "battle:Reload" and before "join_room".
    hooks().autoFinishBattle = [] { events += "alone "; };
    for (const Case& c : cases) {
        ModuleManager::makeAvailable<FakeModule<0>>();
        ModuleManager::makeAvailable<FakeModule<1>>();
        ModuleManager::makeAvailable<FakeModule<2>>();
        ModuleManager::makeAvailable<FakeModule<3>>();
        DataManager::userData->is_newer = c.isNewer;
        DataManager::userData->fight_flag = c.fightFlag;
        events = "";
        Game::checkUserStatus();
        EXPECT_EQ(events, c.expectedEvents) << c.fightFlag;
        EXPECT_EQ(openWindowName(), c.window) << c.fightFlag;
        ModuleManager::removeAllModules();
    }
    // The player data and the hooks outlive this test, so both are put back for the tests that
    // follow.
    DataManager::userData->replacePlayer(Value::object());
    hooks() = former;
}

TEST(Game, AsksWhetherToContinueTheUpdateAfterThreeFailedRetries) {
    WholeGame game;
    game.signIn();
    // One attempt and three retries make four requests for each question. Eight refusals are
    // therefore just enough for two questions, and the download succeeds after the second "继续加载".
    game.server().web.failNextRequests(localserver::WebFault::Refuse, 8, "/android");
    game.pickServer();
    ASSERT_TRUE(game.waitForObject("join"));
    game.tap("join");
    for (int question = 0; question < 2; ++question) {
        ASSERT_TRUE(game.waitForText("您的网络不太好，是否继续加载？")) << question;
        game.save("not-updated");
        game.tap("继续加载");
    }
    EXPECT_TRUE(game.waitUntil([] { return ModuleManager::getModuleByName("scene"); }));
}

TEST(Game, DownloadsADamagedTableAgainBeforeTheCityOpens) {
    const std::string table = "assets/dataXML/card.xml";
    WholeGame game;
    // Pretend that the device reports no network. A server on the same computer can still be reached.
    BuildSettings::set("network", "-1");
    game.enter();
    // The XML breaks off in the middle of a tag, so this table cannot be parsed and must be
    // replaced by the next start.
    Folder::cache().write(table, std::string("<cards><card"));
    const std::string texts = "assets/dataXML/texts.xml";
    // This file is complete XML but has another root element than a table. It shows that the
    // repair does not simply delete whatever differs from the application's files.
    Folder::cache().write(texts, std::string("<language><language key='lantern' value='灯笼'/></language>"));
    game.restart();
    game.enter();
    EXPECT_TRUE(Folder::cache().exists(texts)) << "a file with texts is not a damaged table";
    // EXPECT_TRUE with == keeps a failure from printing two whole tables, as EXPECT_EQ would.
    EXPECT_TRUE(Folder::cache().read(table) == Folder::application().read(table));
    EXPECT_FALSE(DataManager::cardMap.empty());
}

TEST(Game, TellsThePlayerIfFilesCannotBeSaved) {
    WholeGame game;
    // Paths such as assets/dataXML/card.xml need a folder with this name, so saving fails without
    // a full disk.
    Folder::cache().write("assets", std::string("a file where a folder must be"));
    game.signIn();
    game.pickServer();
    ASSERT_TRUE(game.waitForObject("join"));
    game.tap("join");
    EXPECT_TRUE(game.waitForText("存储空间不足"));
    game.runningProgram().dispatch("escape");
    // Gives a wrong reaction to Escape time to appear before the two checks below.
    game.step(1);
    EXPECT_TRUE(game.isReadable("存储空间不足"))
        << "Escape must not answer this question, because its cancel button ends the game";
    EXPECT_FALSE(game.isReadable("确定要退出游戏吗？"));
}

TEST(Game, OpensTheCityAndContinuesABattleWhileTheServerCannotSave) {
    const PlayersFile file;
    const LogCapture log;
    // Searches everything logged so far, so one refusal at any earlier moment makes the later
    // checks fail too.
    const auto isRefused = [&] { return log.lines.find("服务器暂时无法存档") != std::string::npos; };
    WholeGame game;
    // The first visit must come before the lock, because the player has to be in the file already.
    // Only then can he return while nothing can be saved.
    game.enter();
    sqlite3* lock = nullptr;
    sqlite3_open(file.path.c_str(), &lock);
    // The open transaction keeps other connections from writing to the file until sqlite3_close
    // ends it.
    ASSERT_EQ(sqlite3_exec(lock, "BEGIN EXCLUSIVE", nullptr, nullptr, nullptr), SQLITE_OK);

    game.restart();
    game.enter();
    game.step(3);
    EXPECT_FALSE(isRefused())
        << "the server must accept all requests that the client sends when it enters the city";
    const int player = DataManager::userData->id;
    const auto room =
        localserver::Rooms::of(game.server()).create<localserver::DungeonRoom>(player, FIRST_DUNGEON_ID);
    room->startOrSearch();
    game.restart();
    // The single steps replace enter() here, because the player must arrive in his battle and not
    // in the city.
    game.signIn();
    game.pickServer();
    EXPECT_TRUE(game.waitForObject("endround"));
    game.save("not-saved-battle");
    EXPECT_FALSE(isRefused()) << "the server must let the player return to the room of his battle";

    // The server must refuse to create a new character, because it could not save him.
    game.restart();
    game.signIn("zhaoyun");
    game.pickServer();
    ASSERT_TRUE(game.waitForObject("join"));
    game.tap("join");
    EXPECT_TRUE(game.waitForText("服务器暂时无法存档，请稍后再试"));
    game.save("not-saved-character");
    sqlite3_close(lock);
}

TEST(Game, EscapeClosesAllWindowsBeforeTheGameAsksToQuit) {
    WholeGame game;
    game.enterWithNotices();
    ASSERT_TRUE(game.waitForText("各位主公"));
    // On the first visit of a day, the activities open when the notices are closed.
    game.runningProgram().dispatch("escape");
    ASSERT_TRUE(game.waitForObject("activityStrip"));
    game.step(1);
    game.runningProgram().dispatch("escape");
    EXPECT_TRUE(game.waitUntil([] { return kit::PopUps::all().empty(); }));
    // Succeeds only if no pop-up at all is left, so it suits a single open window. The short wait
    // lets the window appear before Escape is sent.
    const auto closesWithEscape = [&] {
        game.step(0.5);
        game.runningProgram().dispatch("escape");
        return game.waitUntil([] { return kit::PopUps::all().empty(); });
    };
    unsigned answer = 0;
    CustomAlert::show("买吗？", true, {&gameEvents(), [&](unsigned chosenAnswer) { answer = chosenAnswer; }});
    // Escape must count as the cancel button, so the listener has to receive CANCEL and not merely
    // see the window close.
    EXPECT_TRUE(closesWithEscape());
    EXPECT_EQ(answer, CustomAlert::CANCEL);
    QuestionPopup::confirm({.title = "买吗？"}, &gameEvents(),
                           [] { ADD_FAILURE() << "Escape must not count as a yes"; });
    EXPECT_TRUE(closesWithEscape());
    for (const auto& windowWithoutCloseButton :
         std::vector<Ref<Popup>>{make<SortWin>(), make<TowerShopBuyWin>(), make<WarnTipPopup>()}) {
        CustomPopUpManager::show(windowWithoutCloseButton.get());
        EXPECT_TRUE(closesWithEscape());
    }

    // This pop-up is built like a dungeon room: it has no close button of its own, but each seat has one that
    // removes the player who sits there.
    const auto room = make<Control>();
    room->add(button(CustomButton::CLOSE))->onTap(room.get(), [] {
        ADD_FAILURE() << "Escape must not remove a guest from the room";
    });
    CustomPopUpManager::show(room.get());
    // closesWithEscape cannot be used here, because this pop-up must stay open. The fixed wait
    // gives a wrong reaction time to happen.
    game.runningProgram().dispatch("escape");
    game.step(1);
    EXPECT_EQ(kit::PopUps::all().size(), 1u);
    // Escape has left the room open, so it must be removed by hand. The next Escape asks about
    // quitting only when no window is open.
    room->dispose();

    game.runningProgram().dispatch("escape");
    EXPECT_TRUE(game.waitForText("确定要退出游戏吗？"));
    // A second Escape must close the question and let the game go on.
    EXPECT_TRUE(closesWithEscape());
}

TEST(Game, IsSilentInTheBackgroundAndThenRestoresTheSoundSettings) {
    WholeGame game;
    game.enter();
    // With music on and effects off, the test can tell restored settings from a return that simply
    // switches both on.
    DataManager::settingData->isEffect = 0;
    game.runningProgram().dispatch("deactivate");
    EXPECT_TRUE(!SoundManager::isMusic() && !SoundManager::isEffect() && !GameConfig::isActive);
    game.runningProgram().dispatch("activate");
    EXPECT_TRUE(SoundManager::isMusic() && !SoundManager::isEffect() && GameConfig::isActive);
    game.runningProgram().dispatch("back");
    EXPECT_TRUE(game.waitForText("确定要退出游戏吗？"));
}

TEST(Reconnection, RestoresEveryLostConnectionWithoutARestart) {
    WholeGame game;
    game.enter();
    // The third case overwrites the port, so the real one is kept to be restored.
    const int port = GameConfig::port;
    const auto countEntries = [&] {
        const auto& received = game.server().receivedRequests();
        return std::count_if(received.begin(), received.end(),
                             [](const auto& one) { return one.command == LoginCmd::ENTER_GAME; });
    };
    struct Case {
        const char* name;
        std::function<void()> loseConnection, restoreConnection;
    };
    const Case cases[] = {
        {"the server closes the connection", [&] { game.server().dropConnections(); }, [] {}},
        {"the server stops answering", [&] { game.server().switches.isSilent = true; },
         [&] { game.server().switches.isSilent = false; }},
        {"the network is gone, and the first attempts to reconnect fail",
         [&] {
             game.server().switches.isSilent = true;
             // Silence makes the client notice the loss, and the wrong port makes its attempts to
             // reconnect fail.
             GameConfig::port = 1;
         },
         [&] {
             // Unlike the other cases, this one taps before the network is back, so that the
             // attempts have 15 seconds in which to fail.
             game.tap("重连中");
             game.step(15);
             EXPECT_FALSE(SocketConnection::instance().isConnected());
             game.server().switches.isSilent = false;
             GameConfig::port = port;
         }},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        // The count of entries grows from case to case, so only an increase over this value proves
        // that the client entered again.
        const auto before = countEntries();
        c.loseConnection();
        ASSERT_TRUE(game.waitForText("连接断开，请重新连接!"));
        game.save("connection-lost");
        c.restoreConnection();
        // The third case has already tapped this once, so the question need not be on the screen
        // at this point.
        if (game.isReadable("重连中"))
            game.tap("重连中");
        EXPECT_TRUE(game.waitUntil([&] { return countEntries() > before && kit::PopUps::all().empty(); }))
            << "the client must enter the game again, and nothing may cover the screen";
        EXPECT_TRUE(SocketConnection::instance().isConnected());
        game.save("connection-mended");
    }
}

TEST(Reconnection, TheGameContinuesToLoadAfterwards) {
    WholeGame game;
    game.signIn("zhaoyun");
    game.pickServer();
    ASSERT_TRUE(game.waitForObject("join"));
    game.tap("join");
    ASSERT_TRUE(game.waitForText("%"));
    // The silence begins while the progress is shown, so the loss falls between the download and
    // the opening of the city.
    game.server().switches.isSilent = true;
    ASSERT_TRUE(game.waitUntil([] { return ModuleManager::getModuleByName("main"); }));
    game.server().dropConnections();
    // The server must answer again before the tap below, or the new connection would be silent as
    // well.
    game.server().switches.isSilent = false;
    ASSERT_TRUE(game.waitForText("连接断开，请重新连接!"));
    game.save("lost-while-loading");
    game.tap("重连中");
    EXPECT_TRUE(game.waitUntil([] { return ModuleManager::getModuleByName("scene"); }));
}

TEST(Reconnection, TheQuestionWhetherToReconnectLiesAboveTheLoadingBar) {
    WholeGame game;
    game.signIn();
    game.pickServer();
    ASSERT_TRUE(game.waitForObject("join"));
    game.tap("join");
    ASSERT_TRUE(game.waitUntil([] { return ModuleManager::getModuleByName("downloadRes"); }));
    game.server().dropConnections();
    // The loading bar reaches its end although the connection is gone. The tap below then works
    // only if the question is not covered by the bar.
    ASSERT_TRUE(game.waitForText("100%"));
    game.save("lost-while-updating");
    game.tap("重连中");
    EXPECT_TRUE(game.waitUntil([] { return ModuleManager::getModuleByName("scene"); }));
}

TEST(Reconnection, CanBeRepeatedIfTheServerDoesNotAnswer) {
    WholeGame game;
    game.enter();
    // Copies the handler itself, because replace() below puts another one in its place.
    const auto originalHandler = *game.server().on.find(LoginCmd::ENTER_GAME);
    game.server().on.replace(LoginCmd::ENTER_GAME, [] { return Value(); });
    game.server().dropConnections();
    ASSERT_TRUE(game.waitForText("连接断开"));
    game.tap("重连中");
    // The handler that returns an empty value must lead to the same question again, and not leave
    // the client waiting for ever.
    ASSERT_TRUE(game.waitForText("连接断开"));
    game.server().on.replace(LoginCmd::ENTER_GAME, originalHandler);
    game.tap("重连中");
    EXPECT_TRUE(game.waitUntil([] { return kit::PopUps::all().empty(); }));
    EXPECT_TRUE(SocketConnection::instance().isConnected());
}

TEST(UncaughtErrors, ShowOneMessageAndEndTheConnection) {
    const LogCapture expectedMistakes;
    WholeGame game;
    game.enter();
    for (int frame = 0; frame < 3; ++frame)
        reportError("a fault in every frame");
    const auto popUps = kit::PopUps::all();
    // Counts only the error messages, because the question whether to reconnect is open as well.
    EXPECT_EQ(std::count_if(popUps.begin(), popUps.end(),
                            [](const auto& popUp) { return dynamic_cast<ErrorTip*>(popUp.get()); }),
              1);
    EXPECT_TRUE(game.isReadable("连接断开"))
        << "the question whether to reconnect must lie above the error message";
    EXPECT_FALSE(SocketConnection::instance().isConnected());
    game.step(1);
    game.save("uncaught-error");
}

TEST(UncaughtErrors, EndTheProgramBeforeTheThemeIsLoaded) {
    Screen screen;
    // Without a theme no message can be shown, so the error must end the program instead. run()
    // then returns the exit code 2.
    kit::Theme::setCurrent(nullptr);
    index::onUncaughtError("no memory");
    EXPECT_EQ(screen.runningProgram().run(), 2);
}

TEST(Logger, ListsMessagesThatWereSentOrReceivedWhileItWasClosed) {
    // Must be set before the game is created. The messages with cmd:99 are exchanged during
    // enter(), before the tap opens the logger.
    BuildSettings::set("socketLogger", "1");
    WholeGame game;
    game.enter();
    game.tap("openLogger");
    const auto isListed = [&](const char* words) {
        return game.waitUntil([&] {
            // Scrolls again at each attempt, because new messages can lengthen the list while the
            // test waits.
            game.find<kit::List>("log")->scrollToEnd();
            return game.isReadable(words);
        });
    };
    EXPECT_TRUE(isListed("发送(dest:1  cmd:99"));
    EXPECT_TRUE(isListed("返回(dest:1  cmd:99"));
    game.save("logger");
}
