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

constexpr int MOST_SILENT_RETRIES = 3;
constexpr int UPDATE_FAILED = 3;

void checkForUpdate() {
    ModuleManager::tell(DownloadResModule::NAME, "CheckForUpdate");
}

// Returns the chapter of the campaign, because the first two have tips of their own. Other battles count as a
// late chapter.
int chapter() {
    const auto stage = DataManager::npcInfoMap.find(BattleModel::infoData->mapID);
    return stage == DataManager::npcInfoMap.end() ? std::numeric_limits<int>::max() : stage->second->map_id;
}

}  // namespace

void BattleLoader::load(std::vector<std::string> names) {
    atlases = std::move(names);
    // The new player's guide needs only the pictures that came with the game. Download the others before the
    // first battle after it.
    if (GameConfig::isLoadRemoteResource && !GameConfig::isLoadedRemoteResourceComplete &&
        !DataManager::userData->isBeingTaught())
        update();
    else
        loadAtlases();
}

void BattleLoader::update() {
    updater = ModuleManager::registerModule<DownloadResModule>();
    updater->once("downloadResComplete", this, &BattleLoader::onUpdateReady);
    updater->on("loadAssetsError", this, &BattleLoader::onUpdateError);
    updater->once("steupAssetsSuccess", this, [this] {
        endUpdate();
        GameConfig::isLoadedRemoteResourceComplete = true;
        loadAtlases();
    });
}

void BattleLoader::onUpdateReady() {
    CustomPopUpManager::addPopUp(updater->view(), nullptr, true);
    CustomPopUpManager::setOwner(updater->view(), nullptr);
    checkForUpdate();
}

void BattleLoader::onUpdateError() {
    if (++retries <= MOST_SILENT_RETRIES)
        return checkForUpdate();
    retries = 0;
    const auto choose = [](unsigned answer) {
        answer == CustomAlert::OK ? checkForUpdate() : PlatformManager::exitGame(UPDATE_FAILED);
    };
    CustomAlert::show(text("disconnected"), true, {this, choose}, text("login_continue"),
                      text("login_exitGame"))
        ->insist();
}

void BattleLoader::endUpdate() {
    if (std::exchange(updater, {}))
        ModuleManager::removeModule<DownloadResModule>();
}

void BattleLoader::loadAtlases() {
    isCovering = true;
    BattleLoadingPanel::show(chapter());
    for (const std::string& atlas : atlases)
        Atlases::need(atlas, this, &BattleLoader::onLoaded);
}

void BattleLoader::onLoaded() {
    BattleLoadingPanel::instance().setProgress(static_cast<double>(++loaded) /
                                               static_cast<double>(atlases.size()));
    if (loaded < atlases.size())
        return;
    dispatch("complete");
    uncover();
}

void BattleLoader::uncover() {
    if (std::exchange(isCovering, false))
        BattleLoadingPanel::close();
}

void BattleLoader::onDispose() {
    endUpdate();
    uncover();
    Object::onDispose();
}

}  // namespace game::battle
