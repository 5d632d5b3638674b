// Loads a list of files into the asset store: reads and decodes on all cores, stores on the main thread.
#pragma once

#include <optional>

#include "game/manager/AssetFile.h"

namespace game {

class AssetManager;

/// Raises "complete" when it is over, also when its owner has gone and it gave up.
class LoadingRun : public Object {
public:
    /// Works from the end of the list: the last queued is the first in the store.
    LoadingRun(AssetManager* store, std::vector<AssetSource> files, Callback<double> onProgress);

    void start();

private:
    void startMore();
    void request(std::size_t index);
    void onReply(std::size_t index, const std::string& error, Bytes body);
    void onFile(std::size_t index, AssetContent& content);
    void storeNext();
    void finish();
    void giveUp();
    void end();
    void report(double ratio);

    AssetManager* store;
    std::vector<AssetSource> files;
    Callback<double> onProgress;
    std::vector<std::optional<AssetContent>> loaded;
    std::size_t started = 0;
    std::size_t stored = 0;
    // Descriptions of atlases and fonts, and texts: they wait until all pictures are there.
    std::vector<XmlDocument> documents;
    std::vector<std::string> pictures;
};

}  // namespace game
