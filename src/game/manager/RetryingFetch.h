// Loads an XML document from the web. If this fails, tries again after a pause. The first pause takes 1
// second, and later pauses take longer, up to 30 seconds.
#pragma once

#include "engine/io/Http.h"
#include "engine/io/Xml.h"
#include "engine/time/Clock.h"

namespace game {

/// Calls `function` once, with the document. Raises "failed" before each pause. Stops when this object is
/// destroyed, so the caller must keep it. The document must have an element `requiredElement`. This rejects
/// the sign-in page of a public Wi-Fi network, which can be valid XML.
class RetryingFetch : public engine::Object {
public:
    template <class Owner, class Function>
    RetryingFetch(std::string url, std::string requiredElement, Owner* owner, Function function)
        : url(std::move(url)),
          requiredElement(std::move(requiredElement)),
          callback(owner, std::move(function)) {
        sendRequest();
    }

    bool isRunning() const { return isRunning_; }

protected:
    void onDispose() override;

private:
    void sendRequest();
    void onReply(const engine::HttpReply& reply);

    const std::string url;
    const std::string requiredElement;
    engine::Callback<const engine::XmlDocument&> callback;
    engine::Ref<engine::HttpRequest> request;
    engine::Ref<engine::DelayedCall> retryCall;
    double pauseSeconds = 1;
    bool isRunning_ = true;
};

}  // namespace game
