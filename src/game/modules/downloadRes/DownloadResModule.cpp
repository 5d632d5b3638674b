/*
 * Builds the module's model, view and controller, asks for the language texts under the module's
 * own name, and raises "downloadResComplete" once onReady() is called.
 */
#include "game/modules/downloadRes/DownloadResModule.h"

#include "game/modules/downloadRes/DownloadResController.h"
#include "game/modules/downloadRes/DownloadResModel.h"
#include "game/modules/downloadRes/DownloadResView.h"

namespace game::downloadRes {

void DownloadResModule::initialize() {
    create<DownloadResModel, DownloadResView, DownloadResController>();
    loadAssets({.language = NAME});
}

void DownloadResModule::onReady() {
    bubble("downloadResComplete");
}

}  // namespace game::downloadRes
