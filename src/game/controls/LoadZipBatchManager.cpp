/*
 * Works through a list of zip packs, one at a time. Each pack is downloaded, unpacked on a
 * background thread and counted, and then the next one starts; the first failure ends the batch.
 * `currentPack` is the index of the pack in work and also the number of finished packs. Progress,
 * rate, failure and completion are reported as events, while a timer that runs during the batch
 * measures the rate.
 */
#include "game/controls/LoadZipBatchManager.h"

#include <cstdio>

#include "engine/core/Background.h"
#include "engine/core/Log.h"
#include "engine/io/Compression.h"
#include "engine/io/Files.h"
#include "engine/io/Http.h"
#include "engine/time/Timer.h"
#include "game/controls/BatchLoadEvent.h"
#include "game/manager/GameConfig.h"

namespace game {

using namespace engine;

namespace {

constexpr double RATE_INTERVAL_MILLISECONDS = 2000;

std::string progressText(std::size_t done, std::size_t all) {
    return std::to_string(done) + "/" + std::to_string(all);
}

// The defaults describe a failure, so a result that nobody has filled in does not count as
// success.
struct UnpackResult {
    /// The event that reports the failure, or null after success.
    const char* failure = BatchLoadEvent::LOAD_ERROR;
    std::string reason = "can't unpack it";
};

/// Writes the files of a pack into a folder of the cache, until `isCancelled` becomes true.
UnpackResult unpack(const Bytes& zip, const std::string& folder, const std::atomic<bool>& isCancelled) {
    const ZipContent pack = readZip(zip);
    if (!pack.error.empty())
        return {BatchLoadEvent::LOAD_ERROR, pack.error};
    // The first file that can't be written ends the work, and files written before it stay. After
    // a cancellation the remaining entries are passed over without writing.
    for (const ZipEntry& entry : pack.entries)
        if (!isCancelled && !Folder::cache().write(folder + entry.name, entry.content))
            return {BatchLoadEvent::LOAD_NO_ROOM, "can't write " + entry.name};
    return {nullptr, ""};
}

}  // namespace

LoadZipBatchManager::LoadZipBatchManager()
    : rateTimer(make<Timer>(RATE_INTERVAL_MILLISECONDS, this, &LoadZipBatchManager::reportRate)) {
}

// The unpacking thread shares ownership of the flag, so it can still read it after this object is
// gone.
LoadZipBatchManager::~LoadZipBatchManager() {
    *isCancelled = true;
    rateTimer->stop();
}

void LoadZipBatchManager::downloadBatchZip(std::vector<std::string> paths) {
    packs = std::move(paths);
    currentPack = 0;
    // Begin with "1/5" and not with "0/5".
    dispatch(BatchLoadEvent::LOAD_ASSETS_NUM, progressText(1, packs.size()));
    loadNextPack();
}

void LoadZipBatchManager::loadNextPack() {
    // An empty list arrives here at once and counts as complete.
    if (currentPack == packs.size()) {
        // Stopping comes before the event, so that a listener can start another batch from it
        // without having that one stopped.
        stop();
        dispatch(BatchLoadEvent::LOAD_COMPLETE);
        return;
    }
    rateTimer->start();
    log("loading pack " + packs[currentPack]);
    request =
        HttpRequest::get(GameConfig::remoteAssetsUrl(packs[currentPack]), this, &LoadZipBatchManager::onPack);
    request->onProgress(this, &LoadZipBatchManager::onProgress);
}

void LoadZipBatchManager::onPack(const HttpReply& reply) {
    if (!reply.succeeded())
        return fail(BatchLoadEvent::LOAD_ERROR, reply.error);
    // Keeps the path up to and including the last slash: "assets/dataXML/cards.zip" gives
    // "assets/dataXML/". Without a slash, rfind() returns npos, adding 1 gives 0, and the folder
    // is "".
    const std::string folder = packs[currentPack].substr(0, packs[currentPack].rfind('/') + 1);
    // Unpacking takes long, because each file waits until the disk has stored it.
    inBackground(
        this,
        [zip = reply.body, folder, isCancelled = isCancelled] { return unpack(zip, folder, *isCancelled); },
        [this](const UnpackResult& result) {
            result.failure ? fail(result.failure, result.reason) : finishPack();
        });
}

// Reports finished packs. With five packs, "1/5" therefore appears at the start and again after
// the first pack, and "5/5" comes just before LOAD_COMPLETE.
void LoadZipBatchManager::finishPack() {
    ++currentPack;
    dispatch(BatchLoadEvent::LOAD_ASSETS_NUM, progressText(currentPack, packs.size()));
    loadNextPack();
}

void LoadZipBatchManager::fail(const char* event, const std::string& reason) {
    stop();
    dispatch(event, packs[currentPack] + ": " + reason);
}

void LoadZipBatchManager::onProgress(double bytes, double total) {
    receivedBytes = bytes;
    // A smaller number means that a new pack has begun.
    if (receivedBytes < lastReportedBytes)
        receivedBytes = lastReportedBytes = 0;
    dispatch(BatchLoadEvent::LOAD_BYTES_NUM, changeKbsAndMbs(bytes) + "/" + changeKbsAndMbs(total));
    // Without a known total there is no ratio to report, only the byte counts.
    if (total > 0)
        dispatch(BatchLoadEvent::LOAD_ASSETS_PROGRESS, bytes / total);
}

// Reports what has arrived since the last report, as text and as whole bytes. If the count went
// from 4096 to 10240, that is "6.00Kb" and 6144.
void LoadZipBatchManager::reportRate() {
    const double difference = receivedBytes - lastReportedBytes;
    lastReportedBytes = receivedBytes;
    dispatch(BatchLoadEvent::LOAD_CUR_VELOCITY,
             Value::array({changeKbsAndMbs(difference), static_cast<std::int64_t>(difference)}));
}

std::string LoadZipBatchManager::changeKbsAndMbs(double bytes) {
    const double megabytes = bytes / 1024 / 1024;
    char text[40];
    // The unit is chosen before rounding, so one byte less than a megabyte is shown as
    // "1024.00Kb".
    std::snprintf(text, sizeof text, "%.2f%s", megabytes >= 1 ? megabytes : bytes / 1024,
                  megabytes >= 1 ? "Mb" : "Kb");
    return text;
}

// May be called repeatedly or before any download, because the request is cleared after it is
// cancelled.
void LoadZipBatchManager::stop() {
    rateTimer->stop();
    if (request)
        request->cancel();
    request = nullptr;
}

void LoadZipBatchManager::onDispose() {
    stop();
    Object::onDispose();
}

}  // namespace game
