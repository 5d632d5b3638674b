// Loads an XML document from the web. If this fails, tries again after a pause, and each pause is longer than
// the last.
#pragma once

#include "engine/io/Http.h"
#include "engine/io/Xml.h"
#include "engine/time/Clock.h"

namespace game {

/// Calls `function` once, with the document. Raises "failed" before each pause. Stops when this object is
/// destroyed, so the caller must keep it. A document counts as a failure if it has no element
/// `requiredElement`: the sign-in page of a public Wi-Fi network may be valid XML, too.
class RetryingFetch : public engine::Object {
public:
    template <class Owner, class Function>
    RetryingFetch(std::string url, std::string row, Owner* owner, Function function)
        : url(std::move(url)), row(std::move(row)), done(owner, std::move(function)) {
        ask();
    }

    bool isRunning() const { return running; }

protected:
    void onDispose() override;

private:
    void ask();
    void onReply(const engine::HttpReply& reply);

    const std::string url;
    const std::string row;
    engine::Callback<const engine::XmlDocument&> done;
    engine::Ref<engine::HttpRequest> request;
    engine::Ref<engine::DelayedCall> pause;
    double seconds = 1;
    bool running = true;
};

}  // namespace game
