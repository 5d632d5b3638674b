#include "game/manager/LoadingModule.h"

#include "game/manager/GameConfig.h"
#include "game/manager/ResourceManager.h"

namespace game {

void LoadingModule::loadFirst(OwnAssets assets) {
    ResourceManager& factory = ResourceManager::instance();
    atlas = assets.atlas;
    if (!atlas.empty())
        factory.enqueue({GameConfig::getDyloadAtlasAtfUrl(atlas), GameConfig::getDyloadAtlasXmlUrl(atlas)});
    if (!assets.language.empty())
        factory.enqueue({GameConfig::languageUrl + assets.language + ".xml"});
    factory.enqueue(assets.files);
    factory.loadQueue(this, [this](double ratio) {
        if (ratio < 1)
            return;
        Module::initialize();
        onReady();
    });
}

void LoadingModule::onDispose() {
    Module::onDispose();
    if (!atlas.empty())
        ResourceManager::instance().removeTextureAtlas(atlas);
}

}  // namespace game
