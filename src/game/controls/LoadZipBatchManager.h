// Downloads resource packs one after the other and unpacks them into the cache folder.
// Raises the events of BatchLoadEvent.
#pragma once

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

    /// Such as "assets/dataXML/cards.zip": below the server's address as in the cache.
    void downloadBatchZip(std::vector<std::string> paths);

    /// "1.50Kb", and from one megabyte on "1.00Mb".
    static std::string changeKbsAndMbs(double bytes);

protected:
    void onDispose() override;

private:
    void next();
    void onPack(const engine::HttpReply& reply);
    /// False when the batch has failed.
    bool unpack(const engine::HttpReply& reply);
    bool fail(const char* event, const std::string& reason);
    void onProgress(double received, double total);
    void reportRate();
    void stop();

    std::vector<std::string> packs;
    std::size_t current = 0;
    double lastSample = 0;
    double received = 0;
    engine::Ref<engine::HttpRequest> request;
    engine::Ref<engine::Timer> rate;
};

}  // namespace game
