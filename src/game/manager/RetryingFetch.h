// Fetches a text from the web until it comes, with longer and longer pauses.
#pragma once

#include "engine/io/Http.h"
#include "engine/time/Clock.h"

namespace game {

/// Lives as long as it is held; its function is called once, with the whole text.
class RetryingFetch : public engine::Object {
public:
    template <class Owner, class Function>
    RetryingFetch(std::string url, Owner* owner, Function function)
        : url(std::move(url)), done(owner, std::move(function)) {
        ask();
    }

    bool isRunning() const { return running; }

protected:
    void onDispose() override;

private:
    void ask();
    void onReply(const engine::HttpReply& reply);

    const std::string url;
    engine::Callback<const std::string&> done;
    engine::Ref<engine::HttpRequest> request;
    engine::Ref<engine::DelayedCall> pause;
    double seconds = 1;
    bool running = true;
};

}  // namespace game
