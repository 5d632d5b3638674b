/*
 * Connects the model's events to the view and to the module that owns both. A check starts with
 * initAssetsXml(); the model's own event then leads it on to checkForNewer(), and "downloadAssets"
 * starts the download. Success and failure both leave through raiseResult().
 */
#include "game/modules/downloadRes/DownloadResController.h"

#include "engine/core/Event.h"
#include "game/base/Module.h"
#include "game/controls/Create.h"

namespace game::downloadRes {

void DownloadResController::initialize() {
    auto* updateModel = model();
    auto* screen = view();
    owner()->on("CheckForUpdate", this, &DownloadResController::checkActiveNetAndDownloadAssets);
    updateModel->on("setStateLabel", screen,
                    [screen](Event& event) { screen->setStateLabel(event.data.text()); });
    updateModel->on("setProgress", screen,
                    [screen](Event& event) { screen->setProgress(event.data.toReal()); });
    updateModel->on("setAssetsNum", screen,
                    [screen](Event& event) { screen->setAssetsNumData(event.data.text()); });
    updateModel->on("loadLocalAssetsXmlDataComplete", updateModel, &DownloadResModel::checkForNewer);
    // Raised only when checkForNewer() has made the folders for the packs. An ordinary update
    // starts its download inside the model and doesn't pass through here.
    updateModel->on("downloadAssets", this, [updateModel, screen] {
        screen->setStateLabel(text("loadingRes"));
        updateModel->startDownloadAssets();
    });
    // Listeners on the module must use exactly this spelling.
    updateModel->on("setupAssetsComplete", this, [this] { raiseResult("steupAssetsSuccess"); });
    // The data is true if the files couldn't be stored, and false for other failures.
    updateModel->on("loadError", this, [this](Event& event) { raiseResult("loadAssetsError", event.data); });
}

void DownloadResController::checkActiveNetAndDownloadAssets() {
    model()->initAssetsXml();
}

void DownloadResController::raiseResult(const char* event, const Value& data) {
    // The tips stop first, so none is still running when the module's listeners react.
    view()->stopTips();
    owner()->dispatch(event, data);
}

}  // namespace game::downloadRes
