// Loads a list of files into the AssetManager. The files are read and decoded on all cores, and stored on the
// main thread.
#pragma once

#include <optional>

#include "game/manager/AssetFile.h"

namespace game {

class AssetManager;

/// Raises "complete" at the end: when all files are loaded, or when the owner of `onProgress` no longer
/// exists.
class LoadingRun : public Object {
public:
    /// `onProgress` receives the part that has been loaded, from 0 to 1. The files are stored in the reverse
    /// order of the list, except the `descriptions`, which are stored last.
    LoadingRun(AssetManager* assetManager, std::vector<AssetSource> files, Callback<double> onProgress);

    void start();

private:
    void loadNextFiles();
    void loadFile(std::size_t index);
    void onDownloaded(std::size_t index, const std::string& error, Bytes body);
    void onDecoded(std::size_t index, AssetContent& content);
    void storeNext();
    void finish();
    void cancel();
    void complete();
    void reportProgress(double ratio);

    AssetManager* assetManager;
    std::vector<AssetSource> files;
    Callback<double> onProgress;
    std::vector<std::optional<AssetContent>> contents;
    std::size_t startedCount = 0;
    std::size_t storedCount = 0;
    // Documents that describe atlases, fonts or texts. They are stored after all other files, because atlases
    // and fonts need their pictures.
    std::vector<XmlDocument> descriptions;
    /// The names of the pictures that this run has stored.
    std::vector<std::string> pictureNames;
};

}  // namespace game
