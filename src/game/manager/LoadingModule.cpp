/*
 * Loads what a module needs in two steps: first its atlas, if it names one, and then its texts and
 * other files in one queue.
 */
#include "game/manager/LoadingModule.h"

#include "game/manager/Atlases.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ResourceManager.h"

namespace game {

void LoadingModule::loadAssets(RequiredAssets assets) {
    if (assets.atlas.empty())
        loadFiles(assets);
    else
        Atlases::loadFor(assets.atlas, this, [this, assets] { loadFiles(assets); });
}

void LoadingModule::loadFiles(const RequiredAssets& assets) {
    ResourceManager& resources = ResourceManager::instance();
    if (!assets.language.empty())
        resources.enqueue({GameConfig::languageUrl + assets.language + ".xml"});
    resources.enqueue(assets.files);
    resources.loadQueue(this, [this](double ratio) {
        // Smaller ratios only report progress. The parts are connected at 1, so they can rely on
        // the loaded files from the start.
        if (ratio < 1)
            return;
        connect();
        onReady();
    });
}

}  // namespace game
