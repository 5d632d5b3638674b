/*
 * Gets a battle's pictures ready and then raises "complete". load() goes either straight to
 * loadAtlases() or first through the download module, whose events lead to startUpdate() and, on
 * success, to loadAtlases() as well. There onLoaded() counts the finished atlases and moves the
 * progress bar. onDispose() cleans up whichever stage is still open.
 */
#include "game/modules/battle/BattleLoader.h"

#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/PlatformManager.h"
#include "game/modules/battle/BattleModel.h"
#include "game/modules/battle/talk/BattleLoadingPanel.h"
#include "game/modules/downloadRes/DownloadResModule.h"
#include "game/records/common/NpcInfoData.h"
#include "game/records/common/UserData.h"

namespace game::battle {

using downloadRes::DownloadResModule;

namespace {

constexpr int MAX_SILENT_RETRIES = 3;

void checkForUpdate() {
    ModuleManager::tell(DownloadResModule::NAME, "CheckForUpdate");
}

// Returns the id of the campaign's chapter to which the battle belongs, or a very high number for a battle
// outside the campaign.
int chapter() {
    const auto mission = DataManager::npcInfoMap.find(BattleModel::infoData->mapID);
    return mission == DataManager::npcInfoMap.end() ? std::numeric_limits<int>::max()
                                                    : mission->second->map_id;
}

}  // namespace

// The list must not be empty, because "complete" is raised only when an atlas has been loaded.
void BattleLoader::load(std::vector<std::string> atlasNames) {
    atlases = std::move(atlasNames);
    // The new player's guide needs only the pictures that came with the game. Download the others before the
    // first battle after the guide.
    if (GameConfig::isLoadRemoteResource && !GameConfig::isLoadedRemoteResourceComplete &&
        !DataManager::userData->isGuideRunning())
        updateResources();
    else
        loadAtlases();
}

// Only registers the module and its listeners. The first check waits for "downloadResComplete",
// after which startUpdate() can show the module's view. Errors are listened to with on() and not
// once(), because each retry can fail again.
void BattleLoader::updateResources() {
    updater = ModuleManager::registerModule<DownloadResModule>();
    updater->once("downloadResComplete", this, &BattleLoader::startUpdate);
    updater->on("loadAssetsError", this, &BattleLoader::onUpdateError);
    updater->once("steupAssetsSuccess", this, [this] {
        // Removes the download window before the loading screen opens. The flag set next lets
        // later calls of load() skip the download.
        endUpdate();
        GameConfig::isLoadedRemoteResourceComplete = true;
        loadAtlases();
    });
}

void BattleLoader::startUpdate() {
    CustomPopUpManager::addPopUp(updater->view(), nullptr, true);
    CustomPopUpManager::setOwner(updater->view(), nullptr);
    checkForUpdate();
}

// The first three errors start a new check silently. The fourth resets the count and asks the
// player, so choosing to continue allows three more silent retries before the next question.
void BattleLoader::onUpdateError() {
    if (++retries <= MAX_SILENT_RETRIES)
        return checkForUpdate();
    retries = 0;
    const auto choose = [](unsigned answer) {
        answer == CustomAlert::OK ? checkForUpdate() : PlatformManager::exitGame(ExitCode::NotLoaded);
    };
    CustomAlert::show(text("disconnected"), true, {this, choose}, text("login_continue"),
                      text("login_exitGame"))
        ->keepOnTop();
}

void BattleLoader::endUpdate() {
    // Clears `updater` while testing it, so the module is removed only once, even if both a
    // successful update and onDispose() call this.
    if (std::exchange(updater, {}))
        ModuleManager::removeModule<DownloadResModule>();
}

void BattleLoader::loadAtlases() {
    // Remembers that this loader opened the screen, so that closeLoadingScreen() does not close
    // one it has not opened.
    isLoadingScreenOpen = true;
    BattleLoadingPanel::show(chapter());
    for (const std::string& atlas : atlases)
        Atlases::loadFor(atlas, this, &BattleLoader::onLoaded);
}

void BattleLoader::onLoaded() {
    // The counter rises before the division: with four atlases the first shows 0.25 and the last
    // 1.
    BattleLoadingPanel::instance().setProgress(static_cast<double>(++loadedCount) /
                                               static_cast<double>(atlases.size()));
    if (loadedCount < atlases.size())
        return;
    // Raised while the loading screen is still open, so that listeners can react behind it.
    dispatch("complete");
    closeLoadingScreen();
}

void BattleLoader::closeLoadingScreen() {
    if (std::exchange(isLoadingScreenOpen, false))
        BattleLoadingPanel::close();
}

void BattleLoader::onDispose() {
    // Disposal can come in the middle of a download or of loading. Both calls do nothing if their
    // stage is not open.
    endUpdate();
    closeLoadingScreen();
    Object::onDispose();
}

}  // namespace game::battle
