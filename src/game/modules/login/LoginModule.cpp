/*
 * Starts the login in two stages: initialize() builds the parts and begins to load the assets, and
 * onReady() starts the music and shows the screen. The list of servers needs both the loaded
 * pictures and a signed-in player, so it opens after whichever comes last. The static functions
 * give other code the web address and the account data.
 */
#include "game/modules/login/LoginModule.h"

#include "engine/io/Store.h"
#include "engine/time/Clock.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/LayerManager.h"
#include "game/manager/PlatformManager.h"
#include "game/manager/SoundManager.h"
#include "game/modules/login/LoginController.h"
#include "game/modules/login/LoginModel.h"
#include "game/modules/login/LoginView.h"
#include "game/modules/login/ServerLogin.h"
#include "game/records/common/SettingData.h"
#include "game/utils/Hooks.h"

namespace game::login {

namespace {

// The time before the list of servers opens, after the player has signed in and the pictures are loaded.
constexpr double SERVER_LIST_DELAY_SECONDS = 0.5;

}  // namespace

void LoginModule::initialize() {
    // Through this hook, other code can start the login without knowing ServerLogin.
    hooks().loginToServer = [] { ServerLogin::instance().doLogin(); };
    create<LoginModel, LoginView, LoginController>();
    loadAssets(
        {.atlas = NAME, .language = NAME, .files = {std::string(GameConfig::soundUrl) + "music/scene.mp3"}});
}

std::string LoginModule::webAddress() {
    return login::webAddress(PlatformManager::channelData());
}

Value LoginModule::accountData() {
    const LoginModel* currentModel = loginModel();
    // Checks the result first, because the model's accountData() needs it. Without a login the
    // value is empty.
    return currentModel && currentModel->loginResult ? currentModel->accountData() : Value();
}

void LoginModule::onReady() {
    // If nothing has been stored yet, the music is on.
    DataManager::settingData->isMusic = Store::named("setting").get("isMusic", 1);
    SoundManager::setMusicOn(DataManager::settingData->isMusic);
    SoundManager::playMusic("scene");

    auto* screen = view<LoginView>();
    LayerManager::fullWindow()->add(screen);
    const auto openServers = [screen] {
        after(SERVER_LIST_DELAY_SECONDS, screen, &LoginView::onShowChangeChannelPanel);
    };
    // The listener stays after the first event, so a later sign-in opens the list again.
    PlatformManager::events().on("LoginPlatform", screen, openServers);
    // The player may have signed in before the pictures were loaded.
    if (!PlatformManager::sessionId.empty())
        openServers();
}

}  // namespace game::login
