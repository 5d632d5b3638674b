#include "game/manager/LoadingRun.h"

#include "engine/core/Background.h"
#include "engine/core/Guard.h"
#include "engine/core/Log.h"
#include "engine/io/Http.h"
#include "game/manager/AssetManager.h"
#include "game/manager/FreedMemory.h"

namespace game {

namespace {

// This number keeps all cores busy, but the files can still be stored within one frame.
constexpr std::size_t AT_ONCE = 12;

bool isDeferred(const XmlDocument& document) {
    const std::string_view root = document.root().name();
    return root == "TextureAtlas" || root == "font" || root == "language";
}

// Calls `store`, and logs an exception. So a damaged file doesn't prevent the others from being stored.
template <class Function>
void attempt(Function store) {
    try {
        store();
    } catch (const std::exception& error) {
        log(error.what());
    }
}

}  // namespace

LoadingRun::LoadingRun(AssetManager* store, std::vector<AssetSource> files, Callback<double> onProgress)
    : store(store),
      files(files.rbegin(), files.rend()),
      onProgress(std::move(onProgress)),
      loaded(files.size()) {
}

void LoadingRun::start() {
    report(0);
    startMore();
}

// Reports the progress. An exception in the owner's function doesn't stop the loading.
void LoadingRun::report(double ratio) {
    guarded([&] { onProgress(ratio); });
}

void LoadingRun::startMore() {
    while (started < files.size() && started < stored + AT_ONCE)
        request(started++);
}

void LoadingRun::request(std::size_t index) {
    const AssetSource& file = files[index];
    if (!isWebAddress(file.path)) {
        inBackground(
            this, [file] { return readAsset(file); },
            [this, index](AssetContent& read) { onFile(index, read); });
        return;
    }
    const double share = 1.0 / static_cast<double>(files.size());
    HttpRequest::get(file.path, this, [this, index](const HttpReply& reply) {
        onReply(index, reply.error, reply.body);
    })->onProgress(this, [this, index, share](double received, double expected) {
        if (index == stored && expected > 0)
            report(share * (static_cast<double>(stored) + std::min(1.0, received / expected) * 0.99));
    });
}

void LoadingRun::onReply(std::size_t index, const std::string& error, Bytes body) {
    if (!error.empty()) {
        log("IO error: " + error);
        AssetContent nothing;
        return onFile(index, nothing);
    }
    inBackground(
        this,
        [path = files[index].path, body = std::move(body)]() mutable {
            return decodeAsset(std::move(body), path);
        },
        [this, index](AssetContent& read) { onFile(index, read); });
}

void LoadingRun::onFile(std::size_t index, AssetContent& content) {
    loaded[index] = std::move(content);
    while (stored < files.size() && loaded[stored] && onProgress.isAlive())
        storeNext();
    if (!onProgress.isAlive())
        giveUp();
    else if (stored < files.size())
        startMore();
    else
        finish();
}

void LoadingRun::storeNext() {
    AssetContent content = std::move(*std::exchange(loaded[stored], std::nullopt));
    const AssetSource& source = files[stored++];
    if (std::holds_alternative<Picture>(content))
        pictures.push_back(assetName(source.path));
    const auto* document = std::get_if<XmlDocument>(&content);
    if (document && isDeferred(*document))
        documents.push_back(*document);
    else
        attempt([&] { store->add(source, std::move(content)); });
    if (stored < files.size())
        report(static_cast<double>(stored) / static_cast<double>(files.size()));
}

void LoadingRun::finish() {
    const auto isAtlas = [](const XmlDocument& document) { return document.root().name() == "TextureAtlas"; };
    std::stable_partition(documents.begin(), documents.end(), isAtlas);
    for (const XmlDocument& document : documents)
        attempt([&] { store->addDescription(document); });
    documents.clear();
    report(1);
    end();
}

// Removes the pictures that were already stored: the feature that needed them was closed in the meantime.
void LoadingRun::giveUp() {
    for (const std::string& picture : pictures)
        store->removeTexture(picture);
    end();
}

void LoadingRun::end() {
    const Ref<LoadingRun> held(this);
    dispatch("complete");
    dispose();
    returnMemorySoon();
}

}  // namespace game
