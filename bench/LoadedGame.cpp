#include "bench/LoadedGame.h"

#include <thread>

#include "engine/io/Files.h"
#include "game/controls/theme/CustomMobileTheme.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ResourceManager.h"

using namespace game;

namespace {

// Loads the game's pictures, texts and tables. startLoadedGame() calls this only once in each process.
void loadContent(Program& program) {
    ResourceManager& assets = ResourceManager::instance();
    for (const char* folder :
         {GameConfig::preloadAtlasAtfUrl, GameConfig::preloadAtlasXmlUrl, GameConfig::languageUrl})
        assets.enqueue(Folder::application(), folder);
    bool isLoaded = false;
    assets.loadQueue(&assets, [&](double ratio) { isLoaded = ratio == 1; });
    while (!isLoaded) {
        program.runOnce(0);
        std::this_thread::yield();
    }
    assets.initializeBitmapFont();
    readTables();
}

}  // namespace

void readTables() {
    DataManager::initialize(DataManager::shippedTable);
}

Ref<Program> startLoadedGame() {
    const auto program = make<Program>("bench", 960, 640);
    program->setStageSize(960, 640);
    // Without a drawn frame, the pictures would not be decoded: see gpu::startWhenNeeded().
    program->draw();
    static bool isLoaded = false;
    if (!std::exchange(isLoaded, true))
        loadContent(*program);
    kit::Theme::setCurrent(make<CustomMobileTheme>());
    return program;
}
