#include "game/Game.h"

#include "engine/Program.h"
#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "engine/display/FindShown.h"
#include "engine/display/Image.h"
#include "engine/io/Files.h"
#include "engine/time/Clock.h"
#include "game/controls/AfterLesson.h"
#include "game/controls/ControlHooks.h"
#include "game/controls/Create.h"
#include "game/controls/theme/CustomMobileTheme.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/LoadingBar.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/LayerManager.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/PlatformManager.h"
#include "game/manager/ResourceManager.h"
#include "game/manager/SoundManager.h"
#include "game/manager/UpdateManager.h"
#include "game/modules/Modules.h"
#include "game/modules/battle/BattleModule.h"
#include "game/modules/downloadRes/DownloadResModule.h"
#include "game/modules/login/LoginModule.h"
#include "game/modules/scene/SceneModule.h"
#include "game/net/SocketConnection.h"
#include "game/net/SocketManager.h"
#include "game/records/common/SettingData.h"
#include "game/records/common/UserData.h"
#include "game/utils/Hooks.h"
#include "kit/PopUps.h"

namespace game {

using downloadRes::DownloadResModule;
using login::LoginModule;

namespace {

constexpr int MAX_SILENT_RETRIES = 3;
// An update that takes less time than this is not shown on the screen.
constexpr double SHORT_UPDATE_SECONDS = 0.3;

// How the game returns to an interrupted battle that began in a room.
struct ResumedRoom {
    // The kind of the battle, see UserData::fight_flag.
    int fightFlag;
    // The feature with the battle's room.
    const char* module;
    // The event that makes this feature return to the room.
    const char* request;
    // Whether the result screen closes by itself, because the other players are waiting in the room.
    bool closesResultScreen = false;
};
constexpr ResumedRoom RESUMED_ROOMS[] = {{UserData::DUNGEON_BATTLE, "copy", "join_room", true},
                                         {UserData::TREASURE_CAVE_BATTLE, "copy", "join_cangb"},
                                         {UserData::ARENA_BATTLE, "arena", "FindArenaRoom"}};

void checkForUpdate() {
    if (!ModuleManager::tellIfBuilt(DownloadResModule::NAME, "CheckForUpdate"))
        log("异常，必须重新启动游戏！");
}

// Returns the uppermost visible object that fulfils the condition, or null.
template <class Condition>
DisplayObject* findVisible(DisplayObject& object, Condition fulfils) {
    if (!object.isVisible())
        return nullptr;
    if (const auto* container = dynamic_cast<Container*>(&object))
        for (int i = container->count(); i-- > 0;)
            if (DisplayObject* found = findVisible(*container->childAt(i), fulfils))
                return found;
    return fulfils(object) ? &object : nullptr;
}

bool isCloseButton(DisplayObject& object) {
    const auto* button = dynamic_cast<Button*>(&object);
    // Check the name, not the picture: other buttons look the same, but delete a friend or remove a player
    // from a room.
    return button && button->isEnabled() && button->isTouchable() && button->name() == "close";
}

bool isLoadingPicture(DisplayObject& object) {
    const auto* picture = dynamic_cast<ImageLoader*>(&object);
    return picture && picture->isLoading();
}

}  // namespace

Game::Game(Ref<Image> startupImage) : startupImage(std::move(startupImage)) {
    once("addedToStage", this, &Game::start);
}

Game::~Game() = default;

void Game::start() {
    if (startupImage)
        add(startupImage);
    Theme::setCurrent(make<CustomMobileTheme>());
    LayerManager::initialize(*this);
    UpdateManager::instance().startUpdate();
    fillHooks();

    PlatformManager::initialize();
    if (!GameConfig::isDebugger)
        PlatformManager::getDeviceInfo();
    ModuleManager::registerModule<LoginModule>()->once("LoginSuccess", this, &Game::onLoginSuccess);
    after(1, this, &Game::startChannel);
}

void Game::startChannel() {
    if (GameConfig::os != "android")
        return;
    listenToSystem();
    PlatformManager::Init();
}

void Game::fillHooks() {
    fillControlHooks();
    hooks().serverId = [] { return PlatformManager::serverId; };
    gameEvents().on("BackInGame", this, &Game::onBackInGame);
}

void Game::listenToSystem() {
    Program* program = Program::current();
    if (!program)
        return;
    program->on("activate", this, &Game::onActivate);
    program->on("deactivate", this, &Game::onDeActivate);
    program->on("back", this, [] { PlatformManager::Exit(); });
    program->on("escape", this, &Game::onEscape);
    program->on("home", this, [] { log("按下HOME键！"); });
}

// Lets the uppermost pop-up handle the Escape key, or presses its close button if the pop-up does not handle
// the key. If there is no pop-up, asks whether the player wants to leave the game.
void Game::onEscape() {
    auto popUps = PopUps::all();
    // Ignore pop-ups on hidden layers, such as the window from which a battle was started.
    std::erase_if(popUps, [](const auto& popUp) { return !popUp->parent()->isVisible(); });
    // During a lesson, only pop-ups in front of the guide may be closed, because the lesson needs the windows
    // behind it.
    if (isLessonRunning())
        std::erase_if(popUps, [guide = ModuleManager::getViewByName("NewGuide")](const auto& popUp) {
            return !isDrawnOver(*popUp, *guide);
        });
    if (popUps.empty())
        PlatformManager::Exit();
    else if (popUps.back()->hasListener("escape"))
        popUps.back()->dispatch("escape");
    else if (const Ref<DisplayObject> closeButton{findVisible(*popUps.back(), isCloseButton)})
        closeButton->dispatch("triggered");
}

void Game::onDeActivate() {
    log("后台运行！");
    GameConfig::isActive = false;
    SoundManager::setEffectsOn(0);
    SoundManager::setMusicOn(0);
}

void Game::onActivate() {
    log("前台运行！");
    GameConfig::isActive = true;
    if (DataManager::settingData->isEffect)
        SoundManager::setEffectsOn(1);
    if (DataManager::settingData->isMusic)
        SoundManager::setMusicOn(1);
}

void Game::onLoginSuccess() {
    ModuleManager::getViewByName(LoginModule::NAME)->setTouchable(false);
    log("开始心跳...");
    SocketManager::startHeartbeat();
    if (GameConfig::isDebugger)
        loadAssets();
    else
        updateResources();
}

void Game::updateResources() {
    ModuleManager::registerModule<DownloadResModule>()->once("downloadResComplete", this,
                                                             &Game::startResourceUpdate);
}

void Game::startResourceUpdate() {
    Module* updateModule = ModuleManager::getModuleByName(DownloadResModule::NAME);
    updateModule->on("steupAssetsSuccess", this, &Game::onUpdateComplete);
    updateModule->on("loadAssetsError", this, &Game::onUpdateError);
    isUpdating = true;
    if (!loadingBar)
        showProgress(updateModule->view<DisplayObject>(), SHORT_UPDATE_SECONDS);
    checkForUpdate();
}

void Game::onUpdateError(Event& event) {
    const bool isDiskFull = event.data.toBool();
    if (!isDiskFull && updateRetries < MAX_SILENT_RETRIES) {
        ++updateRetries;
        checkForUpdate();
        return;
    }
    confirmRetry(text(isDiskFull ? "noRoom" : "disconnected"), [] {
        updateRetries = 0;
        checkForUpdate();
    });
}

// Tells the player that something could not be loaded, and asks whether he wants to try again or leave the
// game. The Escape key does not close this question.
void Game::confirmRetry(const std::string& reason, std::function<void()> retry) {
    CustomAlert::show(reason, true,
                      {this,
                       [retry = std::move(retry)](unsigned detail) {
                           if (detail == CustomAlert::OK)
                               retry();
                           else
                               PlatformManager::exitGame(ExitCode::NotLoaded);
                       }},
                      text("login_continue"), text("login_exitGame"))
        ->keepOnTop();
}

void Game::onUpdateComplete() {
    ModuleManager::getModuleByName(DownloadResModule::NAME)->offAll(this);
    isUpdating = false;
    if (loadingBar) {
        ResourceManager::instance().enqueue(Folder::cache(), GameConfig::dataXmlUrl);
        return ResourceManager::instance().loadQueue(this, &Game::onLoadProgress);
    }
    if (GameConfig::os == "android" && GameConfig::isLoadRemoteResource)
        GameConfig::isLoadedRemoteResourceComplete = true;
    loadAssets();
}

void Game::loadAssets() {
    const bool prefersInstalledTables = GameConfig::isDebugger || (GameConfig::isLoadRemoteResource &&
                                                                   DataManager::userData->isGuideRunning());
    const Folder& appFolder = Folder::application();
    const Folder& cacheFolder = Folder::cache();
    const Folder& atlasFolder = GameConfig::isLoadedRemoteResourceComplete ? cacheFolder : appFolder;
    const Folder& tableFolder =
        prefersInstalledTables && !GameConfig::isLoadedRemoteResourceComplete ? appFolder : cacheFolder;

    ResourceManager& assets = ResourceManager::instance();
    assets.verbose = GameConfig::isOpenLogger;
    assets.enqueue(atlasFolder, GameConfig::preloadAtlasAtfUrl);
    assets.enqueue(atlasFolder, GameConfig::preloadAtlasXmlUrl);
    assets.enqueue(tableFolder, GameConfig::dataXmlUrl);
    assets.enqueue(appFolder, GameConfig::languageUrl);
    assets.enqueue(appFolder, GameConfig::soundUrl);

    loadingBar = make<LoadingBar>();
    loadingBar->setTips(DataManager::randomTip());
    showProgress(loadingBar, 0);
    assets.loadQueue(this, &Game::onLoadProgress);
}

void Game::showProgress(Ref<DisplayObject> screen, double seconds) {
    if (revealCall)
        revealCall->cancel();
    progressScreen = LayerManager::fullWindow()->add(screen);
    progressScreen->setAlpha(0);
    revealCall = after(seconds, this, &Game::revealProgress);
}

void Game::revealProgress() {
    if (findVisible(*progressScreen, isLoadingPicture))
        revealCall = after(0, this, &Game::revealProgress);
    else
        finishReveal();
}

void Game::finishReveal() {
    revealCall->cancel();
    progressScreen->setAlpha(1);
    if (const Ref<Image> picture = std::exchange(startupImage, nullptr))
        picture->dispose();
    ModuleManager::removeModule<LoginModule>();
    if (!isUpdating)
        ModuleManager::removeModule<DownloadResModule>();
}

void Game::onLoadProgress(double ratio) {
    if (loadingBar)
        loadingBar->setRatio(ratio);
    if (ratio < 1 || areAssetsLoaded)
        return;
    finishReveal();
    if (!GameConfig::isDebugger && deleteDamagedTables() && !std::exchange(hasRepeatedUpdate, true))
        updateResources();
    else
        onContentComplete();
}

bool Game::deleteDamagedTables() {
    // Files with texts are not kept as documents either, but they are not damaged.
    const auto isDamaged = [](const std::string& file) {
        return !ResourceManager::instance().getXml(assetName(file)) &&
               !XmlDocument::parse(Folder::cache().read(file).value_or(Bytes()), file);
    };
    bool hasDeleted = false;
    for (const std::string& file : Folder::cache().list(GameConfig::dataXmlUrl))
        if (file.ends_with(".xml") && isDamaged(file))
            hasDeleted |= Folder::cache().remove(file);
    return hasDeleted;
}

void Game::onContentComplete() {
    areAssetsLoaded = true;
    ResourceManager& assets = ResourceManager::instance();
    assets.initializeBitmapFont();
    DataManager::initialize([&](std::string_view name) {
        const XmlDocument table = assets.getXml(name);
        return table ? table : DataManager::shippedTable(name);
    });
    assets.removeAllXml();
    initCard();
    SoundManager::init();
    PlatformManager::quavSubmitExtendData();
    PlatformManager::setPushInfo();
    if (GameConfig::os == "android")
        PlatformManager::ASExtraFunction("Login");
    else if (GameConfig::os == "ios")
        PlatformManager::ZundaFunction("channelLogin");
}

void Game::initCard() {
    Module* cardModule = ModuleManager::registerModule("main");
    if (!cardModule) {
        showScene();
        return;
    }
    cardModule->on("InitCardComplete", this, &Game::showScene);
    cardModule->on("InitCardFailed", this, &Game::onCardsMissing);
    cardModule->dispatch("InitCard");
}

void Game::onCardsMissing(Event& event) {
    ModuleManager::getModuleByName("main")->offAll(this);
    // Without a connection, another question is already open: whether the player wants to connect again.
    // After that, onBackInGame() requests the cards.
    if (SocketConnection::instance().isConnected())
        confirmRetry(event.data.text().empty() ? text("disconnected") : event.data.text(),
                     [this] { initCard(); });
}

void Game::showScene() {
    if (Module* cardModule = ModuleManager::getModuleByName("main"))
        cardModule->offAll(this);
    loadingBar->dispose();
    progressScreen = loadingBar = nullptr;
    battle::BattleModule::listenForBattles(this);
    for (const char* name : permanentModules())
        ModuleManager::registerModule(name);
    // Set this flag before the stored pushes are delivered. Then afterBattle() shows their messages only
    // after the battle to which the player returns.
    const UserData& player = *DataManager::userData;
    DataManager::reConectFight_flag = player.fight_flag > 0 && !player.isGuideRunning();
    SocketManager::deliverStoredPushes();
    checkUserStatus();
}

// Called when the player has signed in again after a lost connection. All pop-ups were closed, also those
// with a question that the player had not answered. So this function repeats the step that was interrupted.
void Game::onBackInGame() {
    if (ModuleManager::getModuleByName(scene::SceneModule::NAME)) {
        SocketManager::deliverStoredPushes();
        // The server may have started a battle when the connection was already lost.
        if (DataManager::reConectFight_flag || DataManager::userData->fight_flag > 0)
            checkUserStatus();
        return;
    }
    if (areAssetsLoaded)
        initCard();
    else if (isUpdating)
        checkForUpdate();
}

void Game::checkUserStatus() {
    UserData& player = *DataManager::userData;
    if (player.isGuideRunning())
        return;
    if (player.fight_flag <= 0) {
        // If an interrupted battle ended before the player returned, raise the event for everything that
        // waits for its end.
        if (std::exchange(DataManager::reConectFight_flag, 0))
            gameEvents().dispatch("BackFromBattle");
        ModuleManager::openByName("noticeBoard", false);
        return;
    }
    // The player's record may still name a battle that has ended. Then he enters the game as usual, unless he is
    // already back in his room.
    ModuleManager::front("battle").once("NothingToReload", &gameEvents(), [&player] {
        player.fight_flag = UserData::NO_BATTLE;
        if (player.room_flag == 0)
            checkUserStatus();
    });
    ModuleManager::tell("battle", "Reload");
    const auto room = std::ranges::find(RESUMED_ROOMS, player.fight_flag, &ResumedRoom::fightFlag);
    // A battle without a room, such as a fight in the tower, may bring reward cards.
    if (room == std::end(RESUMED_ROOMS))
        return ModuleManager::tell("copy", "AwaitDraw");
    if (room->closesResultScreen)
        hooks().autoFinishBattle();
    ModuleManager::openByName(room->module, false);
    ModuleManager::tell(room->module, room->request);
    ModuleManager::tell(room->module, "ResumeBattle");
}

}  // namespace game
