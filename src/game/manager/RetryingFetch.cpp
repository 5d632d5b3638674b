#include "game/manager/RetryingFetch.h"

#include <algorithm>

#include "engine/core/Log.h"

namespace game {

using namespace engine;

namespace {

constexpr double LONGEST_PAUSE = 30;

}  // namespace

void RetryingFetch::ask() {
    request = HttpRequest::get(url, this, &RetryingFetch::onReply);
}

void RetryingFetch::onReply(const HttpReply& reply) {
    const XmlDocument document = reply.succeeded() ? XmlDocument::parse(reply.body, url) : XmlDocument();
    if (document.root().first(row)) {
        running = false;
        done(document);
        return;
    }
    log("nothing usable from " + url + " (" + reply.error + "), asking again in " +
        std::to_string(static_cast<int>(seconds)) + " s");
    dispatch("failed");
    pause = after(seconds, this, &RetryingFetch::ask);
    seconds = std::min(seconds * 2, LONGEST_PAUSE);
}

void RetryingFetch::onDispose() {
    running = false;
    if (request)
        request->cancel();
    if (pause)
        pause->cancel();
    Object::onDispose();
}

}  // namespace game
