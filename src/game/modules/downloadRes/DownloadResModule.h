// Updates the downloadable resources after the login, before the game loads them. If the pictures for battles
// are still missing later, a battle also uses this module.
#pragma once

#include "game/manager/LoadingModule.h"

namespace game::downloadRes {

/// Raises "downloadResComplete" when the check can start. The event "CheckForUpdate" starts the check, and
/// starts it again after a failure. Then the module raises "steupAssetsSuccess" or "loadAssetsError".
class DownloadResModule : public LoadingModule {
public:
    static constexpr const char* NAME = "downloadRes";
    DownloadResModule() : LoadingModule(NAME) {}

    void initialize() override;

protected:
    void onReady() override;
};

}  // namespace game::downloadRes
