// Downloads a list of resource packs, one after the other, and unpacks them into the cache folder. Raises the
// events of BatchLoadEvent.
#pragma once

#include <atomic>
#include <memory>

#include "engine/core/Object.h"

namespace engine {
struct HttpReply;
class HttpRequest;
class Timer;
}  // namespace engine

namespace game {

class LoadZipBatchManager : public engine::Object {
public:
    LoadZipBatchManager();
    ~LoadZipBatchManager() override;

    /// Starts the download. A path such as "assets/dataXML/cards.zip" is relative to the server's address.
    /// The files are written into the same folder of the cache.
    void downloadBatchZip(std::vector<std::string> paths);

    /// Returns a size as text, such as "1.50Kb". From one megabyte on, it is in megabytes: "1.00Mb".
    static std::string changeKbsAndMbs(double bytes);

protected:
    void onDispose() override;

private:
    void loadNextPack();
    void onPack(const engine::HttpReply& reply);
    void finishPack();
    /// Stops the download, and raises `event` with the reason.
    void fail(const char* event, const std::string& reason);
    void onProgress(double received, double total);
    void reportRate();
    void stop();

    std::vector<std::string> packs;
    std::size_t currentPack = 0;
    double lastReportedBytes = 0;
    double receivedBytes = 0;
    engine::Ref<engine::HttpRequest> request;
    engine::Ref<engine::Timer> rateTimer;
    /// Stops the thread that unpacks a pack. Otherwise it could replace files of the next download.
    const std::shared_ptr<std::atomic<bool>> isCancelled = std::make_shared<std::atomic<bool>>(false);
};

}  // namespace game
