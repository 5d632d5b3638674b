// Fetches an XML document from the web until it comes whole, with longer and longer pauses.
#pragma once

#include "engine/io/Http.h"
#include "engine/io/Xml.h"
#include "engine/time/Clock.h"

namespace game {

/// Lives as long as it is held; its function is called once, with the document. Raises "failed" before each
/// pause. A document without a `row` element is no answer: a hotel's sign-in page is well-formed too.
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
