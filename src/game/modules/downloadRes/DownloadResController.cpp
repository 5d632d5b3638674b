#include "game/modules/downloadRes/DownloadResController.h"

#include "engine/core/Event.h"
#include "game/base/Module.h"
#include "game/controls/Create.h"
#include "game/modules/downloadRes/DownloadResModel.h"
#include "game/modules/downloadRes/DownloadResView.h"

namespace game::downloadRes {

void DownloadResController::initialize() {
    auto* check = model<DownloadResModel>();
    auto* screen = view<DownloadResView>();
    owner()->on("CheckForUpdate", this, &DownloadResController::checkActiveNetAndDownloadAssets);
    check->on("setStateLabel", screen, [screen](Event& event) { screen->setStateLabel(event.data.text()); });
    check->on("setProgress", screen, [screen](Event& event) { screen->setProgress(event.data.toReal()); });
    check->on("setAssetsNum", screen,
              [screen](Event& event) { screen->setAssetsNumData(event.data.text()); });
    check->on("loadLocalAssetsXmlDataComplete", check, &DownloadResModel::checkForNewer);
    check->on("downloadAssets", this, [check, screen] {
        screen->setStateLabel(text("loadingRes"));
        check->startDownloadAssets();
    });
    check->on("setupAssetsComplete", this, [this] { raiseResult("steupAssetsSuccess"); });
    check->on("loadError", this, [this](Event& event) { raiseResult("loadAssetsError", event.data); });
}

void DownloadResController::checkActiveNetAndDownloadAssets() {
    model<DownloadResModel>()->initAssetsXml();
}

void DownloadResController::raiseResult(const char* event, const Value& data) {
    view<DownloadResView>()->stopTips();
    owner()->dispatch(event, data);
}

}  // namespace game::downloadRes
