// Brings the downloadable resources up to date before the game loads them.
#pragma once

#include "game/manager/LoadingModule.h"

namespace game::downloadRes {

/// Raises "downloadResComplete" when the check can start. "CheckForUpdate" starts it, also after a failure;
/// "steupAssetsSuccess" or "loadAssetsError" follows.
class DownloadResModule : public LoadingModule {
public:
    static constexpr const char* NAME = "downloadRes";
    DownloadResModule() : LoadingModule(NAME) {}

    void initialize() override;

protected:
    void onReady() override;
};

}  // namespace game::downloadRes
