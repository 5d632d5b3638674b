/*
 * Lets a test play the complete game on a simulated screen, with a server inside the test program.
 * Data flows from the server's web port into BuildSettings and from there to the game, so the
 * constructor starts the server first and the game last. Every wait for something on the screen is
 * a condition given to waitUntil(). The managers and pop-ups are static and outlive a game, so
 * endGame() must clear them before a new game or the next test begins.
 */
#include "game/WholeGame.h"

#include <cstdlib>
#include <filesystem>

#include "engine/core/Background.h"
#include "engine/io/Files.h"
#include "engine/io/Store.h"
#include "game/controls/CustomFlag.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/controls/windows/LoadServiceBar.h"
#include "game/manager/BuildSettings.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/PlatformManager.h"
#include "game/modules/login/ServerLogin.h"
#include "game/support/HiddenByPopUp.h"
#include "kit/List.h"
#include "kit/PopUps.h"
#include "kit/TextInput.h"
#include "support/AwaitWeb.h"

using namespace engine;
using namespace game;

namespace {

// At 60 frames a second, this is one minute of game time.
constexpr int MAX_WAIT_FRAMES = 60 * 60;

/// The folder for downloads and saved data. It is deleted when the program ends, so files that were written
/// late are deleted too.
struct TemporaryFolder {
    // The name contains the process id, so parallel runs do not delete each other's files.
    const std::filesystem::path path =
        std::filesystem::temp_directory_path() / ("played" + std::to_string(getpid()));
    ~TemporaryFolder() {
        // Selects the form of remove_all() that reports errors without throwing, because this runs
        // in a destructor.
        std::error_code ignored;
        std::filesystem::remove_all(path, ignored);
    }
};

void deleteSavedData() {
    // Static, so that its destructor runs at the end of the program and the path stays the same
    // for all tests.
    static const TemporaryFolder folder;
    // The game of the previous test may still be reading files.
    Background::waitForAll();
    for (const char* store : {"account", "alchemy", "campaign", "channelSdk", "setting", "storyInfo"})
        Store::named(store).clear();
    // Empties what an earlier test in this process has left behind. The cache is then pointed at
    // the same path again.
    std::filesystem::remove_all(folder.path);
    Folder::cache() = Folder(folder.path.string(), Folder::Access::Write);
}

}  // namespace

WholeGame::WholeGame(int width, int height, bool isLively)
    : Screen(width, height), screenWidth(width), screenHeight(height) {
    deleteSavedData();
    // If the environment names a file, the server saves its players there. A test of many days can then
    // continue in a later run.
    const char* file = std::getenv("SERVER_FILE");
    gameServer = make<localserver::Server>(localserver::Server::Options{
        .file = file ? file : ":memory:", .hasActiveSimulatedPlayers = isLively});
    gameServer->switches.areAllActivitiesRunning = true;
    gameServer->switches.areNewPlayersAdvanced = true;
    // The local server reports its port here, and the settings that follow direct the game's
    // addresses to it.
    const std::string web = std::to_string(gameServer->web.port());
    BuildSettings::set("listHost", "127.0.0.1:" + web);
    BuildSettings::set("payPort", web);
    BuildSettings::set("network", "1");
    BuildSettings::set("allDoors", "1");
    BuildSettings::set("payNotifyUrl", gameServer->web.url("/api/quav/pay_api.php"));
    BuildSettings::set("webHost", "127.0.0.1:" + web);
    startGame();
}

void WholeGame::startGame() {
    PlatformManager::sessionId.clear();
    gameRoot = stage().add(make<game::index>(runningProgram(), screenWidth, screenHeight));
}

// Leaves the game server first and disposes of the root last, after the modules, the pop-ups and
// the window host that refer to the stage have been released.
void WholeGame::endGame() {
    login::ServerLogin::instance().leave();
    ModuleManager::removeAllModules();
    // Some pop-ups are used again by the next test, so remove them before the stage is disposed of.
    kit::PopUps::hideAll();
    ModuleManager::setWindowHost(nullptr);
    gameRoot->dispose();
}

// Leaves the server and the saved data alone, so the new game finds the same players again.
void WholeGame::restart() {
    endGame();
    startGame();
}

WholeGame::~WholeGame() {
    endGame();
    gameServer->dispose();
    BuildSettings::reset();
}

bool WholeGame::waitUntil(const std::function<bool()>& condition) {
    // Tests the condition first, so nothing moves if it already holds. After the last frame, the
    // return statement tests it again, and a condition that has just become true still counts.
    for (int i = 0; i < MAX_WAIT_FRAMES && !condition(); ++i)
        step();
    return condition();
}

// Wait for the web first: its answers may be files that are then read in the background.
void WholeGame::awaitBackgroundWork() {
    awaitWeb(gameServer->web);
    Screen::awaitBackgroundWork();
}

bool WholeGame::waitForObject(std::string_view name) {
    return waitUntil([&] { return findShown(name); });
}

bool WholeGame::isCovered(const DisplayObject& object) {
    return isHiddenByPopUp(object);
}

bool WholeGame::waitForText(std::string_view text) {
    return waitUntil([&] { return isReadable(text); });
}

void WholeGame::signIn(const std::string& account) {
    ASSERT_TRUE(waitForObject("sdkInput"));
    find<kit::TextInput>("sdkInput")->setText(account);
    tap("sdkButton0");
    ASSERT_TRUE(waitForText("桃园结义"));
}

void WholeGame::pickServer() {
    auto* servers = find<kit::List>("serverList");
    ASSERT_TRUE(waitUntil([&] { return servers->cellAt(0); }));
    tap(servers->cellAt(0));
}

void WholeGame::enter(const std::string& account) {
    enterWithNotices(account);
    // The loading bar may still be shown when the scene module exists. Wait until it is gone
    // before closing the windows.
    ASSERT_TRUE(waitUntil([] { return !CustomPopUpManager::isPopUp(&LoadServiceBar::instance()); }));
    ModuleManager::closeAllModule();
    // Depends on hasGuide at this moment, so set it before entering.
    if (!hasGuide)
        ModuleManager::removeModule("NewGuide");
}

void WholeGame::enterWithNotices(const std::string& account) {
    signIn(account);
    pickServer();
    // A player without a name has no character, and the game then asks for one. With an existing
    // character, "join" is not awaited.
    if (gameServer->players.findOrCreate(account)->name().empty()) {
        ASSERT_TRUE(waitForObject("join"));
        tap("join");
    }
    ASSERT_TRUE(waitUntil([] { return ModuleManager::getModuleByName("scene"); }));
}

// Looks at the button's direct children only, and recognises the badge by its class, not by its
// name.
bool WholeGame::hasDot(const Container& button) {
    return std::ranges::any_of(button.children(), [](const auto& child) {
        return dynamic_cast<const CustomFlag*>(child.get()) != nullptr;
    });
}

// The default argument is evaluated where closeWindow() is called, so a failure is reported at the
// test's own line and not in here.
void WholeGame::closeWindow(Caller caller) {
    const DisplayObject* button = findShown("close");
    if (!button)
        GTEST_FAIL_AT(caller.file_name(), caller.line()) << "there must be an open window to close";
    tap(button);
    step(0.5);
}
