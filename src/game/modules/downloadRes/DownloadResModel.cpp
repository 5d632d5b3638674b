/*
 * Brings the installed resource packs into line with the server's manifest. initAssetsXml() finds
 * out what is installed, and checkForNewer() chooses between a first download and an update. Both
 * ways delete files that are no longer needed, pass the missing packs to batchLoadZip() and end in
 * finish(), which stores the manifest. Some of these steps are linked by events that the
 * controller turns into the next call, so the model doesn't run through without it. After a
 * failure, initAssetsXml() can start again.
 */
#include "game/modules/downloadRes/DownloadResModel.h"

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "engine/io/Files.h"
#include "game/controls/BatchLoadEvent.h"
#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/GameConfig.h"
#include "game/manager/PlatformManager.h"

namespace game::downloadRes {

namespace {

// The same path is used in the cache folder and, through remoteAssetsUrl(), on the server.
std::string manifestPath() {
    return GameConfig::localAssetsUrl("assets.xml");
}

}  // namespace

// Loads the server's manifest. Calls `onManifest` only if the manifest is readable.
template <class Function>
void DownloadResModel::fetchManifest(Function onManifest) {
    // The request is kept so that stop() can cancel it.
    manifestRequest = HttpRequest::get(
        GameConfig::remoteAssetsUrl(manifestPath()), this, [this, onManifest](const HttpReply& reply) {
            if (!reply.succeeded()) {
                reportFailure(reply.error);
                return;
            }
            const ResourceManifest manifest = ResourceManifest::parse(reply.body);
            if (!manifest.isReadable) {
                reportFailure("the server's manifest can't be read");
                return;
            }
            // finish() later writes exactly this text. It is stored only after the checks, so an
            // unreadable manifest never replaces the installed one. It must also be stored before
            // onManifest(), which can run straight on to finish() if no pack is missing.
            remoteManifestText = reply.body;
            onManifest(manifest);
        });
    manifestRequest->onProgress(this, [this](double received, double total) {
        // Without a known total there is no share to report. With 500 of 2000 bytes the progress
        // is 0.25.
        if (total > 0)
            dispatch("setProgress", received / total);
    });
}

void DownloadResModel::initAssetsXml() {
    // Ends what an earlier check has left running. Otherwise two downloads could report to the
    // same listeners.
    stop();
    showState("checkUpdate");
    // A text from an earlier attempt must not reach finish().
    remoteManifestText.clear();
    // If the first download has failed, localManifest still lists the packs of which some have arrived. So
    // this check only loads the others.
    if (!isFirstDownloadIncomplete) {
        const auto installed = Folder::cache().read(manifestPath());
        localManifest = installed ? ResourceManifest::parse(*installed) : ResourceManifest();
    }
    // A manifest that can't be read counts as not installed, so everything is planned anew from
    // the server's manifest.
    isInstalled = localManifest.isReadable;
    if (isInstalled) {
        dispatch("loadLocalAssetsXmlDataComplete");
        return;
    }
    fetchManifest([this](const ResourceManifest& manifest) {
        // On a first download the server's manifest takes the place of the local one, because
        // startDownloadAssets() makes its plan from localManifest.
        localManifest = manifest;
        dispatch("loadLocalAssetsXmlDataComplete");
    });
}

void DownloadResModel::checkForNewer() {
    if (isNewer()) {
        // The folders must exist before the first pack arrives. If one can't be made,
        // "downloadAssets" is not raised and the check ends with an error.
        for (const SectionFolder& folder : sectionFolders())
            if (!Folder::cache().makeFolder(folder.folder)) {
                reportFailure("can't make " + folder.folder, true);
                return;
            }
        dispatch("downloadAssets");
        return;
    }
    fetchManifest([this](const ResourceManifest& manifest) {
        remoteManifest = manifest;
        checkForUpdate();
    });
}

void DownloadResModel::startDownloadAssets() {
    const UpdatePlan plan = planFirstInstall(localManifest);
    deleteRedundantFiles(plan.deleteFiles);
    // Set before the download starts and cleared in finish(). So it is still set after a pack has
    // failed, and the next initAssetsXml() keeps localManifest.
    isFirstDownloadIncomplete = true;
    batchLoadZip(plan.missingFiles);
}

void DownloadResModel::checkForUpdate() {
    const UpdatePlan plan = planUpdate(localManifest, remoteManifest);
    deleteRedundantFiles(plan.deleteFiles);
    if (plan.missingFiles.empty()) {
        // Even with no pack to load, finish() has to run, because it stores the new manifest.
        finish();
        return;
    }
    showState("updating");
    batchLoadZip(plan.missingFiles);
}

void DownloadResModel::deleteRedundantFiles(const std::vector<std::string>& files) const {
    for (const std::string& file : files) {
        log("no longer needed: " + file);
        Folder::cache().remove(file);
    }
}

// The list is passed and captured by value, since the player may answer long after this function
// has returned. Any answer but OK leaves the game.
void DownloadResModel::batchLoadZip(Paths packs) {
    constexpr int PAID_NETWORK = 0;
    // Ask only if the device reports that it uses a paid network. If it reports no network at all, there is
    // one anyway, because the manifest has just been loaded.
    if (PlatformManager::checkNetWork() != PAID_NETWORK)
        download(packs);
    else
        CustomAlert::show(text("checkNet"), true,
                          {this,
                           [this, packs](unsigned detail) {
                               if (detail == CustomAlert::OK)
                                   download(packs);
                               else
                                   PlatformManager::exitGame();
                           }})
            ->keepOnTop();
}

void DownloadResModel::download(const Paths& packs) {
    batch = make<LoadZipBatchManager>();
    // The listeners are attached before the download starts, so that no early event is lost.
    listenTo(*batch);
    batch->downloadBatchZip(packs);
}

void DownloadResModel::listenTo(LoadZipBatchManager& manager) {
    using E = BatchLoadEvent;
    manager.on(E::LOAD_ASSETS_NUM, this, [this](Event& event) { dispatch("setAssetsNum", event.data); });
    manager.on(E::LOAD_ASSETS_PROGRESS, this, [this](Event& event) { dispatch("setProgress", event.data); });
    manager.on(E::LOAD_CUR_VELOCITY, this, [this] { showState("loadingTime"); });
    manager.on(E::LOAD_ERROR, this, [this](Event& event) { reportFailure(event.data.toText()); });
    manager.on(E::LOAD_NO_ROOM, this, [this](Event& event) { reportFailure(event.data.toText(), true); });
    manager.on(E::LOAD_COMPLETE, this, &DownloadResModel::finish);
}

void DownloadResModel::finish() {
    batch = nullptr;
    // The manifest is written last. If the update is interrupted before, the next check finds the missing
    // packs again.
    if (!remoteManifestText.empty() && !Folder::cache().write(manifestPath(), remoteManifestText)) {
        reportFailure("can't write the manifest", true);
        return;
    }
    // Reached only when there was nothing to write or the manifest has been written. After a
    // failed write the flag keeps its value, so a first download still counts as incomplete.
    isFirstDownloadIncomplete = false;
    showState("enterGame");
    dispatch("setupAssetsComplete");
}

// The reason goes only to the log; the event carries just the flag. Despite its name, `isDiskFull`
// is also true when a folder can't be made or the manifest can't be written.
void DownloadResModel::reportFailure(const std::string& reason, bool isDiskFull) {
    log("update: " + reason);
    dispatch("loadError", isDiskFull);
}

void DownloadResModel::showState(const char* languageKey) {
    dispatch("setStateLabel", text(languageKey));
}

// Runs before each check and on disposal, so it has to cope with nothing being under way.
// manifestRequest isn't reset after its reply, so cancel() may also meet a request that has
// finished.
void DownloadResModel::stop() {
    if (manifestRequest)
        manifestRequest->cancel();
    if (batch)
        batch->dispose();
    batch = nullptr;
}

void DownloadResModel::onDispose() {
    // The callbacks of the request and of the batch use this model, so both are stopped before the
    // base class disposes of it.
    stop();
    Model::onDispose();
}

}  // namespace game::downloadRes
