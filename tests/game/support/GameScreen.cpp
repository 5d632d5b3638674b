#include "game/support/GameScreen.h"

#include "engine/io/Files.h"
#include "game/controls/theme/CustomMobileTheme.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/LayerManager.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/ResourceManager.h"
#include "game/support/HiddenByPopUp.h"
#include "kit/PopUps.h"

using namespace game;

namespace {

// Loads pictures and texts only once for all tests, because this takes longer than most of them.
void loadAssets(Screen& screen) {
    static bool isLoaded = false;
    if (isLoaded)
        return;
    ResourceManager& assets = ResourceManager::instance();
    const engine::Folder& applicationFolder = engine::Folder::application();
    for (const char* folder :
         {GameConfig::preloadAtlasAtfUrl, GameConfig::preloadAtlasXmlUrl, GameConfig::languageUrl})
        assets.enqueue(applicationFolder, folder);
    assets.loadQueue(&assets, [&](double ratio) { isLoaded = ratio == 1; });
    for (int frames = 0; !isLoaded && frames < 3000; ++frames)
        screen.step();
    assets.initializeBitmapFont();
}

}  // namespace

GameScreen::GameScreen(int width, int height) : Screen(width, height) {
    GameConfig::gameWidth = width;
    GameConfig::gameHeight = height;
    loadAssets(*this);
    kit::Theme::setCurrent(engine::make<CustomMobileTheme>());
    LayerManager::initialize(stage());
}

// Some pop-ups are used again by the next test, so remove them before the stage is disposed of.
GameScreen::~GameScreen() {
    kit::PopUps::hideAll();
    ModuleManager::setWindowHost(nullptr);
    kit::Theme::setCurrent(nullptr);
}

bool GameScreen::isCovered(const engine::DisplayObject& object) {
    return isHiddenByPopUp(object);
}

void GameScreen::loadTables() {
    static bool isLoaded = false;
    if (std::exchange(isLoaded, true))
        return;
    DataManager::initialize(DataManager::shippedTable);
}
