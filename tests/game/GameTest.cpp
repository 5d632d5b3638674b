#include "game/Game.h"

#include <sqlite3.h>

#include "engine/core/Guard.h"
#include "engine/io/Files.h"
#include "game/Played.h"
#include "game/base/Hooks.h"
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
#include "kit/List.h"
#include "kit/PopUps.h"
#include "kit/Theme.h"
#include "localserver/rooms/DungeonRoom.h"
#include "localserver/rooms/Rooms.h"
#include "support/Logged.h"

using namespace game;

namespace {

std::string seen;

// Takes the place of a feature that is needed to continue an interrupted battle.
template <int number>
struct StandIn : Module {
    static constexpr const char* NAMES[] = {"battle", "copy", "arena", "noticeBoard"};
    static constexpr const char* NAME = NAMES[number];
    StandIn() : Module(NAME) {}
    void initialize() override {
        build<Window>();
        Module::initialize();
        for (const char* request : {"join_room", "join_cangb", "FindArenaRoom"})
            on(request, this, [request] { seen += std::string(request) + " "; });
        for (const char* command : {"Reload", "ResumeBattle", "AwaitDraw"})
            on(command, this, [command] { seen += std::string(NAME) + ":" + command + " "; });
    }
};

/// Servers that begin meanwhile keep their players in it.
struct PlayersFile {
    const std::string path = testing::TempDir() + "game-test-" + std::to_string(getpid()) + ".db";
    PlayersFile() { setenv("SERVER_FILE", path.c_str(), 1); }
    ~PlayersFile() {
        unsetenv("SERVER_FILE");
        std::remove(path.c_str());
    }
};

std::string shownWindow() {
    View* window = ModuleManager::showingWindow();
    return window ? dynamic_cast<Module*>(window->owner())->name() : "";
}

}  // namespace

TEST(Game, TakesUpTheBattleThatWasInterrupted) {
    struct Case {
        int isNewer, fightFlag;
        std::string window, heard;
    };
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
    hooks().autoFinishBattle = [] { seen += "alone "; };
    for (const Case& c : cases) {
        ModuleManager::offer<StandIn<0>>();
        ModuleManager::offer<StandIn<1>>();
        ModuleManager::offer<StandIn<2>>();
        ModuleManager::offer<StandIn<3>>();
        DataManager::userData->is_newer = c.isNewer;
        DataManager::userData->fight_flag = c.fightFlag;
        seen = "";
        Game::checkUserStatus();
        EXPECT_EQ(seen, c.heard) << c.fightFlag;
        EXPECT_EQ(shownWindow(), c.window) << c.fightFlag;
        ModuleManager::removeAllModules();
    }
    DataManager::userData->signIn(Value::object());
    hooks() = former;
}

TEST(Game, AsksAfterThreeSilentRetriesWhetherToGoOnUpdating) {
    Played played;
    played.signIn();
    played.server().web.fail(localserver::WebFault::Refuse, 8, "/android");
    played.pickServer();
    ASSERT_TRUE(played.sees("join"));
    played.tap("join");
    for (int question = 0; question < 2; ++question) {
        ASSERT_TRUE(played.reads("您的网络不太好，是否继续加载？")) << question;
        played.save("not-updated");
        played.tap("继续加载");
    }
    EXPECT_TRUE(played.until([] { return ModuleManager::getModuleByName("scene"); }));
}

TEST(Game, FetchesADamagedTableAgainBeforeTheCityOpens) {
    const std::string table = "assets/dataXML/card.xml";
    Played played;
    // Pretend that the device reports no network. A server on the same computer can still be reached.
    BuildSettings::set("network", "-1");
    played.enter();
    Folder::cache().write(table, std::string("<cards><card"));
    played.restart();
    played.enter();
    EXPECT_TRUE(Folder::cache().read(table) == Folder::application().read(table));
    EXPECT_FALSE(DataManager::cardMap.empty());
}

TEST(Game, SaysSoWhenTheDiskTakesNothing) {
    Played played;
    Folder::cache().write("assets", std::string("a file where a folder must be"));
    played.signIn();
    played.pickServer();
    ASSERT_TRUE(played.sees("join"));
    played.tap("join");
    EXPECT_TRUE(played.reads("存储空间不足"));
    played.running().dispatch("escape");
    played.step(1);
    EXPECT_TRUE(played.isReadable("存储空间不足")) << "this question's cancel would end the game";
    EXPECT_FALSE(played.isReadable("确定要退出游戏吗？"));
}

TEST(Game, OpensTheCityAndTakesUpABattleWhileTheServerCanNotSave) {
    const PlayersFile file;
    const Logged log;
    const auto isRefused = [&] { return log.lines.find("服务器暂时无法存档") != std::string::npos; };
    Played played;
    played.enter();
    sqlite3* lock = nullptr;
    sqlite3_open(file.path.c_str(), &lock);
    ASSERT_EQ(sqlite3_exec(lock, "BEGIN EXCLUSIVE", nullptr, nullptr, nullptr), SQLITE_OK);

    played.restart();
    played.enter();
    played.step(3);
    EXPECT_FALSE(isRefused()) << "one of the client's first requests";
    const int player = DataManager::userData->id;
    const auto room =
        localserver::Rooms::of(played.server()).create<localserver::DungeonRoom>(player, FIRST_DUNGEON);
    ASSERT_EQ(room->start(), "");
    played.restart();
    played.signIn();
    played.pickServer();
    EXPECT_TRUE(played.sees("endround"));
    played.save("not-saved-battle");
    EXPECT_FALSE(isRefused()) << "the room of the battle";

    // A new character has to be kept.
    played.restart();
    played.signIn("zhaoyun");
    played.pickServer();
    ASSERT_TRUE(played.sees("join"));
    played.tap("join");
    EXPECT_TRUE(played.reads("服务器暂时无法存档，请稍后再试"));
    played.save("not-saved-character");
    sqlite3_close(lock);
}

TEST(Game, EscapeClosesTheTopmostWindowBeforeItAsksToQuit) {
    Played played;
    played.arrive();
    ASSERT_TRUE(played.reads("各位主公"));
    // On the first visit of a day, the activities open when the notices are closed.
    played.running().dispatch("escape");
    ASSERT_TRUE(played.sees("activityStrip"));
    played.step(1);
    played.running().dispatch("escape");
    EXPECT_TRUE(played.until([] { return kit::PopUps::all().empty(); }));
    const auto escapes = [&] {
        played.step(0.5);
        played.running().dispatch("escape");
        return played.until([] { return kit::PopUps::all().empty(); });
    };
    unsigned answer = 0;
    CustomAlert::show("买吗？", true, {&gameEvents(), [&](unsigned given) { answer = given; }});
    EXPECT_TRUE(escapes());
    EXPECT_EQ(answer, CustomAlert::CANCEL);
    QuestionPopup::ask({.title = "买吗？"}, &gameEvents(), [] { ADD_FAILURE() << "Escape is no yes"; });
    EXPECT_TRUE(escapes());
    for (const auto& crossless :
         std::vector<Ref<Popup>>{make<SortWin>(), make<TowerShopBuyWin>(), make<WarnTipPopup>()}) {
        CustomPopUpManager::show(crossless.get());
        EXPECT_TRUE(escapes());
    }

    // Like a dungeon room: its own close button is hidden, but each seat has one, which removes the player
    // there.
    const auto room = make<Control>();
    room->add(button(CustomButton::CLOSE))->onTap(room.get(), [] { ADD_FAILURE() << "a guest is put out"; });
    CustomPopUpManager::show(room.get());
    played.running().dispatch("escape");
    played.step(1);
    EXPECT_EQ(kit::PopUps::all().size(), 1u);
    room->dispose();

    played.running().dispatch("escape");
    EXPECT_TRUE(played.reads("确定要退出游戏吗？"));
    EXPECT_TRUE(escapes());
}

TEST(Game, IsQuietInTheBackgroundAndGoesOnWhereItWas) {
    Played played;
    played.enter();
    DataManager::settingData->isEffect = 0;
    played.running().dispatch("deactivate");
    EXPECT_TRUE(!SoundManager::isMusic() && !SoundManager::isEffect() && !GameConfig::isActive);
    played.running().dispatch("activate");
    EXPECT_TRUE(SoundManager::isMusic() && !SoundManager::isEffect() && GameConfig::isActive);
    played.running().dispatch("back");
    EXPECT_TRUE(played.reads("确定要退出游戏吗？"));
}

TEST(Reconnection, MendsEveryKindOfLossWithoutARestart) {
    Played played;
    played.enter();
    const int port = GameConfig::port;
    const auto entries = [&] {
        const auto& received = played.server().received();
        return std::count_if(received.begin(), received.end(),
                             [](const auto& one) { return one.dest == 1 && one.cmd == 2; });
    };
    struct Case {
        const char* name;
        std::function<void()> lose, mend;
    };
    const Case cases[] = {
        {"the server closes", [&] { played.server().dropConnections(); }, [] {}},
        {"the server is silent", [&] { played.server().switches.silent = true; },
         [&] { played.server().switches.silent = false; }},
        {"the cable is pulled, and the first attempts find nobody",
         [&] {
             played.server().switches.silent = true;
             GameConfig::port = 1;
         },
         [&] {
             played.tap("重连中");
             played.step(15);
             EXPECT_FALSE(SocketConnection::instance().isConnected());
             played.server().switches.silent = false;
             GameConfig::port = port;
         }},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        const auto before = entries();
        c.lose();
        ASSERT_TRUE(played.reads("连接断开，请重新连接!"));
        played.save("connection-lost");
        c.mend();
        if (played.isReadable("重连中"))
            played.tap("重连中");
        EXPECT_TRUE(played.until([&] { return entries() > before && kit::PopUps::all().empty(); }))
            << "nothing covers the screen when the player is back";
        EXPECT_TRUE(SocketConnection::instance().isConnected());
        played.save("connection-mended");
    }
}

TEST(Reconnection, WhileTheGameLoadsItGoesOnLoading) {
    Played played;
    played.signIn("zhaoyun");
    played.pickServer();
    ASSERT_TRUE(played.sees("join"));
    played.tap("join");
    ASSERT_TRUE(played.reads("%"));
    played.server().switches.silent = true;
    ASSERT_TRUE(played.until([] { return ModuleManager::getModuleByName("main"); }));
    played.server().dropConnections();
    played.server().switches.silent = false;
    ASSERT_TRUE(played.reads("连接断开，请重新连接!"));
    played.save("lost-while-loading");
    played.tap("重连中");
    EXPECT_TRUE(played.until([] { return ModuleManager::getModuleByName("scene"); }));
}

TEST(Reconnection, ItsQuestionLiesAboveTheLoadingBar) {
    Played played;
    played.signIn();
    played.pickServer();
    ASSERT_TRUE(played.sees("join"));
    played.tap("join");
    ASSERT_TRUE(played.until([] { return ModuleManager::getModuleByName("downloadRes"); }));
    played.server().dropConnections();
    ASSERT_TRUE(played.reads("100%"));
    played.save("lost-while-updating");
    played.tap("重连中");
    EXPECT_TRUE(played.until([] { return ModuleManager::getModuleByName("scene"); }));
}

TEST(Reconnection, AnAnswerThatNeverComesIsNoRefusal) {
    Played played;
    played.enter();
    const auto enter = *played.server().on.find(LoginCmd::DEST, LoginCmd::ENTER_GAME);
    played.server().on.instead(LoginCmd::DEST, LoginCmd::ENTER_GAME, [] { return Value(); });
    played.server().dropConnections();
    ASSERT_TRUE(played.reads("连接断开"));
    played.tap("重连中");
    ASSERT_TRUE(played.reads("连接断开"));
    played.server().on.instead(LoginCmd::DEST, LoginCmd::ENTER_GAME, enter);
    played.tap("重连中");
    EXPECT_TRUE(played.until([] { return kit::PopUps::all().empty(); }));
    EXPECT_TRUE(SocketConnection::instance().isConnected());
}

TEST(UncaughtErrors, TellThePlayerOnceAndEndTheConnection) {
    const Logged expected;
    Played played;
    played.enter();
    for (int frame = 0; frame < 3; ++frame)
        reportError("a fault in every frame");
    const auto shown = kit::PopUps::all();
    EXPECT_EQ(std::count_if(shown.begin(), shown.end(),
                            [](const auto& popUp) { return dynamic_cast<ErrorTip*>(popUp.get()); }),
              1);
    EXPECT_TRUE(played.isReadable("连接断开")) << "the question how to go on lies above the fault";
    EXPECT_FALSE(SocketConnection::instance().isConnected());
    played.step(1);
    played.save("uncaught-error");
}

TEST(UncaughtErrors, BeforeTheGameHasItsLooksEndTheProgram) {
    Screen screen;
    kit::Theme::setCurrent(nullptr);
    index::onUncaughtError("no memory");
    EXPECT_EQ(screen.running().run(), 2);
}

TEST(Logger, ListsWhatGoesOverTheLineAlsoWhileItIsClosed) {
    BuildSettings::set("socketLogger", "1");
    Played played;
    played.enter();
    played.tap("openLogger");
    const auto isListed = [&](const char* words) {
        return played.until([&] {
            played.find<kit::List>("log")->scrollToEnd();
            return played.isReadable(words);
        });
    };
    EXPECT_TRUE(isListed("发送(dest:1  cmd:99"));
    EXPECT_TRUE(isListed("返回(dest:1  cmd:99"));
    played.save("logger");
}
