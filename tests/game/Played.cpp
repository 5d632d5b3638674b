/*
 * Runs the complete game against a server in the same process, so that a test can act as the
 * player. The constructor clears saved data, starts the server, writes its port into BuildSettings
 * and only then creates the game. signIn(), pickServer(), arrive() and enter() build on one
 * another, and their waits go through until(), which moves the game frame by frame. restart()
 * replaces just the game: the server, the settings and the stores stay as they are.
 */
#include "game/Played.h"

#include <filesystem>

#include "engine/io/Files.h"
#include "engine/io/Store.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/controls/windows/LoadServiceBar.h"
#include "game/manager/BuildSettings.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/PlatformManager.h"
#include "game/modules/login/ServerLogin.h"
#include "game/support/Covered.h"
#include "kit/List.h"
#include "kit/PopUps.h"
#include "kit/TextInput.h"
#include "support/AwaitWeb.h"

using namespace engine;
using namespace game;

namespace {

// 3600 frames, which is a minute at 60 frames a second.
constexpr int MOST_FRAMES = 60 * 60;

/// The folder for downloads and saved data. It is deleted when the program ends, so files that were written
/// late are deleted too.
struct OwnFolder {
    // The process id keeps test programs that run at the same time out of each other's folder.
    const std::filesystem::path path =
        std::filesystem::temp_directory_path() / ("played" + std::to_string(getpid()));
    ~OwnFolder() {
        // With an error code, remove_all() does not throw. An exception that left this destructor
        // would end the program.
        std::error_code ignored;
        std::filesystem::remove_all(path, ignored);
    }
};

void forgetEverything() {
    // Being static, the folder object is made at the first call and destroyed at program exit, not
    // after each test.
    static const OwnFolder folder;
    for (const char* store : {"account", "alchemy", "campaign", "channelSdk", "setting", "storyInfo"})
        Store::named(store).clear();
    std::filesystem::remove_all(folder.path);
    Folder::cache() = Folder(folder.path.string(), Folder::Access::Write);
}

}  // namespace

Played::Played(int width, int height, bool isLively)
    : Screen(width, height), screenWidth(width), screenHeight(height) {
    forgetEverything();
    // A test that plays many days may save its players in a file.
    const char* file = std::getenv("SERVER_FILE");
    gameServer = make<localserver::Server>(
        localserver::Server::Options{.file = file ? file : ":memory:", .lively = isLively});
    gameServer->switches.allActivities = true;
    gameServer->switches.seasoned = true;
    // The port is known only once the server exists, and the settings must be in place before
    // start() creates the game.
    const std::string web = std::to_string(gameServer->web.port());
    BuildSettings::set("listHost", "127.0.0.1:" + web);
    BuildSettings::set("payPort", web);
    BuildSettings::set("network", "1");
    BuildSettings::set("allDoors", "1");
    BuildSettings::set("payNotifyUrl", gameServer->web.url("/api/quav/pay_api.php"));
    BuildSettings::set("webHost", "127.0.0.1:" + web);
    start();
}

void Played::start() {
    // The session id is static, so it would otherwise carry over from the game that ran before.
    PlatformManager::sessionId.clear();
    root = stage().add(make<game::index>(running(), screenWidth, screenHeight));
}

void Played::end() {
    login::ServerLogin::instance().leave();
    ModuleManager::removeAllModules();
    // Some pop-ups are used again by the next test, so remove them before the stage is disposed of.
    kit::PopUps::hideAll();
    ModuleManager::setStage(nullptr);
    root->dispose();
}

void Played::restart() {
    end();
    start();
}

Played::~Played() {
    end();
    gameServer->dispose();
    BuildSettings::reset();
}

// The condition is tested before each step, so one that is already true costs no frame. It is
// evaluated once more for the result, so it must not have side effects.
bool Played::until(const std::function<bool()>& condition) {
    for (int i = 0; i < MOST_FRAMES && !condition(); ++i)
        step();
    return condition();
}

// Wait for the web first: its answers may be files that are then read in the background.
void Played::awaitOthers() {
    awaitWeb(gameServer->web);
    Screen::awaitOthers();
}

bool Played::sees(std::string_view name) {
    return until([&] { return findShown(name); });
}

bool Played::isCovered(const DisplayObject& object) {
    return liesUnderPopUp(object);
}

bool Played::reads(std::string_view text) {
    return until([&] { return isReadable(text); });
}

void Played::signIn(const std::string& account) {
    ASSERT_TRUE(sees("sdkInput"));
    find<kit::TextInput>("sdkInput")->setText(account);
    tap("sdkButton0");
    ASSERT_TRUE(reads("桃园结义"));
}

void Played::pickServer() {
    auto* servers = find<kit::List>("serverList");
    // The cells may appear some frames after the list itself, so wait for the first one before
    // tapping it.
    ASSERT_TRUE(until([&] { return servers->cellAt(0); }));
    tap(servers->cellAt(0));
}

void Played::enter(const std::string& account) {
    arrive(account);
    ASSERT_TRUE(until([] { return !CustomPopUpManager::isPopUp(&LoadServiceBar::instance()); }));
    ModuleManager::closeAllModule();
    // isTaught is read here, so a test must set it before it calls enter().
    if (!isTaught)
        ModuleManager::removeModule("NewGuide");
}

void Played::arrive(const std::string& account) {
    signIn(account);
    pickServer();
    // An empty name means that the account has no character yet. Otherwise the game goes on
    // without the "join" step.
    if (gameServer->players.of(account)->name().empty()) {
        ASSERT_TRUE(sees("join"));
        tap("join");
    }
    ASSERT_TRUE(until([] { return ModuleManager::getModuleByName("scene"); }));
}

void Played::closeWindow() {
    const DisplayObject* button = findShown("close");
    ASSERT_TRUE(button) << "no window is open";
    tap(button);
    step(0.5);
}
