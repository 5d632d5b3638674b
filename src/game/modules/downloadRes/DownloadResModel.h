// Updates the resources in the cache, so that they are the same as those on the chosen server.
#pragma once

#include "engine/io/Http.h"
#include "game/base/Model.h"
#include "game/controls/LoadZipBatchManager.h"
#include "game/modules/downloadRes/ResourceManifest.h"

namespace game::downloadRes {

/// Raises these events:
/// - "setStateLabel", "setProgress" and "setAssetsNum": the screen must show a new text or a new progress.
/// - "loadLocalAssetsXmlDataComplete" and "downloadAssets": the next step can begin.
/// - "setupAssetsComplete": the update has succeeded.
/// - "loadError": the update has failed. The data is true if the game could not write to the disk.
class DownloadResModel : public Model {
public:
    /// Starts the check: reads the manifest of the installed resources. If there is none, loads the server's
    /// manifest. An earlier check that is still running is cancelled.
    void initAssetsXml();
    /// Loads the server's manifest and updates what has changed. If nothing is installed yet, raises
    /// "downloadAssets" instead.
    void checkForNewer();
    /// Deletes old files, and downloads all resources that this build updates.
    void startDownloadAssets();
    /// Returns whether nothing is installed yet. This is the case if the cache contains no readable manifest,
    /// and no download has begun since the start of the game.
    bool isNewer() const { return !isInstalled; }

protected:
    void onDispose() override;

private:
    using Paths = std::vector<std::string>;

    template <class Function>
    void fetchManifest(Function onManifest);
    void checkForUpdate();
    void deleteRedundantFiles(const std::vector<std::string>& files) const;
    void batchLoadZip(Paths packs);
    void download(const Paths& packs);
    void listenTo(LoadZipBatchManager& manager);
    void finish();
    void reportFailure(const std::string& reason, bool isDiskFull = false);
    void showState(const char* languageKey);
    /// Cancels the running request and the running downloads.
    void stop();

    bool isInstalled = false;
    /// True from the beginning of the first download until everything has been installed.
    bool isFirstDownloadIncomplete = false;
    ResourceManifest localManifest;
    ResourceManifest remoteManifest;
    /// The text of the server's manifest. It is written to the cache when everything has been installed.
    Bytes remoteManifestText;
    Ref<HttpRequest> manifestRequest;
    Ref<LoadZipBatchManager> batch;
};

}  // namespace game::downloadRes
