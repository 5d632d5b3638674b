// Loads the pictures of a battle, and shows a loading screen meanwhile. If the game still has to download
// pictures, this happens first. The pictures stay loaded until the BattleLoader is disposed.
#pragma once

#include "game/utils/Basics.h"

namespace game::battle {

/// Raises "complete" when all atlases are loaded, and then closes the loading screen. An atlas that can't be
/// read counts as loaded.
class BattleLoader : public Object {
public:
    void load(std::vector<std::string> atlasNames);

protected:
    void onDispose() override;

private:
    void updateResources();
    void startUpdate();
    void onUpdateError();
    void endUpdate();
    void loadAtlases();
    void onLoaded();
    void closeLoadingScreen();

    std::vector<std::string> atlases;
    std::size_t loadedCount = 0;
    Weak<Module> updater;
    int retries = 0;
    bool isLoadingScreenOpen = false;
};

}  // namespace game::battle
