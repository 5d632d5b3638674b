/*
 * Loads files in parallel but stores them strictly in the order of the member `files`. Local files
 * are read and decoded in the background; web files are downloaded first and then decoded there.
 * Both ways end in onDecoded(), which puts the result in its slot of `contents`, stores what is
 * next in line and starts more files. Descriptions are set aside until finish(). The run ends in
 * complete(), either through finish() or, if the owner of `onProgress` is gone, through cancel().
 */
#include "game/manager/LoadingRun.h"

#include "engine/core/Background.h"
#include "engine/core/Guard.h"
#include "engine/core/Log.h"
#include "engine/io/Http.h"
#include "game/manager/AssetManager.h"
#include "game/manager/FreedMemory.h"

namespace game {

namespace {

// The largest number of files that are being read or wait to be stored. It keeps all cores busy, but is small
// enough to store these files within one frame.
constexpr std::size_t MAX_FILES_AT_ONCE = 12;

// The root element decides, not the file name. Other XML documents are stored in their turn like
// the rest of the files.
bool isStoredLast(const XmlDocument& document) {
    const std::string_view root = document.root().name();
    return root == "TextureAtlas" || root == "font" || root == "language";
}

// Calls `store`, and logs an exception. So a damaged file doesn't prevent the other files from being stored.
template <class Function>
void tryToStore(Function store) {
    try {
        store();
    } catch (const std::exception& error) {
        log(error.what());
    }
}

}  // namespace

// The list is copied backwards, so index 0 is the last file that the caller gave. `contents` gets
// one empty slot per file, which lets results arrive in any order.
LoadingRun::LoadingRun(AssetManager* assetManager, std::vector<AssetSource> files,
                       Callback<double> onProgress)
    : assetManager(assetManager),
      files(files.rbegin(), files.rend()),
      onProgress(std::move(onProgress)),
      contents(files.size()) {
}

void LoadingRun::start() {
    reportProgress(0);
    loadNextFiles();
}

// Reports the progress. An exception in the owner's function doesn't stop the loading.
void LoadingRun::reportProgress(double ratio) {
    runGuarded([&] { onProgress(ratio); });
}

void LoadingRun::loadNextFiles() {
    // The limit counts from the files stored, not from those decoded. With 30 files, 0 to 11 start
    // at once, and file 12 starts after file 0 is stored, so one slow file also limits how many
    // decoded files pile up behind it.
    while (startedCount < files.size() && startedCount < storedCount + MAX_FILES_AT_ONCE)
        loadFile(startedCount++);
}

void LoadingRun::loadFile(std::size_t index) {
    const AssetSource& file = files[index];
    if (!isWebAddress(file.path)) {
        inBackground(
            this, [file] { return readAsset(file); },
            [this, index](AssetContent& content) { onDecoded(index, content); });
        return;
    }
    const double shareOfOneFile = 1.0 / static_cast<double>(files.size());
    HttpRequest::get(file.path, this, [this, index](const HttpReply& reply) {
        onDownloaded(index, reply.error, reply.body);
    })->onProgress(this, [this, index, shareOfOneFile](double received, double expected) {
        // Only the file that is next to be stored reports its download; reports from several files
        // would make the progress jump. With 4 files, 2 of them stored and half of the third
        // received, the ratio is 0.25 * (2 + 0.495), about 0.62. The factor 0.99 keeps the last
        // file below 1, which is left to finish(). An unknown size is skipped, as it can't be
        // divided by.
        if (index == storedCount && expected > 0)
            reportProgress(shareOfOneFile *
                           (static_cast<double>(storedCount) + std::min(1.0, received / expected) * 0.99));
    });
}

void LoadingRun::onDownloaded(std::size_t index, const std::string& error, Bytes body) {
    // A failed download still fills its slot, with empty content. Otherwise storing would stop at
    // this gap, and the run would not end.
    if (!error.empty()) {
        log("IO error: " + error);
        AssetContent noContent;
        return onDecoded(index, noContent);
    }
    inBackground(
        this,
        [path = files[index].path, body = std::move(body)]() mutable {
            return decodeAsset(std::move(body), path);
        },
        [this, index](AssetContent& content) { onDecoded(index, content); });
}

void LoadingRun::onDecoded(std::size_t index, AssetContent& content) {
    contents[index] = std::move(content);
    // Stores up to the first gap: if files 1 and 2 are decoded before file 0, they wait, and all
    // three are stored when file 0 arrives. The owner is checked again in each round, because the
    // progress report in storeNext() can lead to its removal.
    while (storedCount < files.size() && contents[storedCount] && onProgress.isAlive())
        storeNext();
    if (!onProgress.isAlive())
        cancel();
    else if (storedCount < files.size())
        loadNextFiles();
    else
        finish();
}

void LoadingRun::storeNext() {
    // Emptying the slot releases the decoded data once it is stored, instead of keeping it until
    // the run ends.
    AssetContent content = std::move(*std::exchange(contents[storedCount], std::nullopt));
    const AssetSource& source = files[storedCount++];
    if (std::holds_alternative<Picture>(content))
        pictureNames.push_back(assetName(source.path));
    const auto* document = std::get_if<XmlDocument>(&content);
    if (document && isStoredLast(*document))
        descriptions.push_back(*document);
    else
        tryToStore([&] { assetManager->add(source, std::move(content)); });
    // The report after the last file is left out, because the descriptions are still missing.
    // finish() sends the 1.
    if (storedCount < files.size())
        reportProgress(static_cast<double>(storedCount) / static_cast<double>(files.size()));
}

void LoadingRun::finish() {
    const auto isAtlas = [](const XmlDocument& document) { return document.root().name() == "TextureAtlas"; };
    // Puts atlases before fonts and texts, and keeps the order within both groups: font, atlas,
    // language becomes atlas, font, language.
    std::stable_partition(descriptions.begin(), descriptions.end(), isAtlas);
    for (const XmlDocument& document : descriptions)
        tryToStore([&] { assetManager->addDescription(document); });
    descriptions.clear();
    reportProgress(1);
    complete();
}

// Removes the pictures that were already stored: the feature that needed them was closed in the meantime.
void LoadingRun::cancel() {
    for (const std::string& picture : pictureNames)
        assetManager->removeTexture(picture);
    complete();
}

void LoadingRun::complete() {
    // A listener of "complete" may release the last reference to this run, and dispose() would
    // then work on a deleted object.
    const Ref<LoadingRun> keepAlive(this);
    dispatch("complete");
    dispose();
    returnMemorySoon();
}

}  // namespace game
