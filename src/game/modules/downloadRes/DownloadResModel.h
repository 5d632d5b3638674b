// Brings the resources in the cache up to date with those of the chosen server.
#pragma once

#include "engine/io/Http.h"
#include "game/base/Model.h"
#include "game/controls/LoadZipBatchManager.h"
#include "game/modules/downloadRes/ResourceManifest.h"

namespace game::downloadRes {

/// Raises "setStateLabel", "setProgress" and "setAssetsNum" for the screen, "loadLocalAssetsXmlDataComplete"
/// and "downloadAssets" between its steps, and at the end "setupAssetsComplete" or "loadError",
/// whose data is true when the disk is to blame.
class DownloadResModel : public Model {
public:
    /// Reads the manifest of what is installed. Begins the check anew, also while one is running.
    void initAssetsXml();
    /// Compares it with the server's, unless nothing is installed yet.
    void checkForNewer();
    /// Downloads everything.
    void startDownloadAssets();
    /// There is no readable manifest in the cache: nothing counts as installed.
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
    void listenTo(LoadZipBatchManager& running);
    void finish();
    void fail(const std::string& reason, bool isDiskFull = false);
    void say(const char* languageKey);
    /// Whatever is still on its way.
    void stop();

    bool isInstalled = false;
    ResourceManifest local;
    ResourceManifest remote;
    /// The server's manifest as it came, to be kept when all is installed.
    Bytes remoteText;
    Ref<HttpRequest> request;
    Ref<LoadZipBatchManager> batch;
};

}  // namespace game::downloadRes
