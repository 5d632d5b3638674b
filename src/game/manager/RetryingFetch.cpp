/*
 * Each reply either ends the work by calling the callback or starts a pause before the next
 * request, so requests follow one another and don't overlap.
 */
#include "game/manager/RetryingFetch.h"

#include <algorithm>

#include "engine/core/Log.h"

namespace game {

using namespace engine;

namespace {

constexpr double MAX_PAUSE_SECONDS = 30;

}  // namespace

void RetryingFetch::sendRequest() {
    request = HttpRequest::get(url, this, &RetryingFetch::onReply);
}

void RetryingFetch::onReply(const HttpReply& reply) {
    // A failed request gives an empty document, which then takes the same path as one without the
    // required element.
    const XmlDocument document = reply.succeeded() ? XmlDocument::parse(reply.body, url) : XmlDocument();
    if (document.root().first(requiredElement)) {
        isRunning_ = false;
        callback(document);
        return;
    }
    log("nothing usable from " + url + " (" + reply.error + "), asking again in " +
        std::to_string(static_cast<int>(pauseSeconds)) + " s");
    dispatch("failed");
    retryCall = after(pauseSeconds, this, &RetryingFetch::sendRequest);
    // The pauses are 1, 2, 4, 8, 16 and then 30 seconds.
    pauseSeconds = std::min(pauseSeconds * 2, MAX_PAUSE_SECONDS);
}

void RetryingFetch::onDispose() {
    isRunning_ = false;
    if (request)
        request->cancel();
    if (retryCall)
        retryCall->cancel();
    Object::onDispose();
}

}  // namespace game
