// HTTP requests that run while the game goes on.
//
//     HttpRequest::get(url, this, &LanternModel::onReply)->onProgress(this, &LanternModel::onProgress);
#pragma once

#include "engine/core/Object.h"

namespace engine {

struct HttpReply {
    /// The reason why the request failed, or "" if it succeeded. Every status outside 200 to 299 is a
    /// failure.
    std::string error;
    int status = 0;
    Bytes body;

    bool succeeded() const { return error.empty(); }
    /// The body without the byte order mark that some editors put before a text.
    std::string text() const;
};

/// One request to an http or https address. It is cancelled when the owner of its function is disposed.
class HttpRequest : public Object {
public:
    /// `function` takes a const HttpReply&. It is never called before get() or post() has returned.
    template <class Owner, class Function>
    static Ref<HttpRequest> get(const std::string& url, Owner* owner, Function function) {
        return start(url, ReplyCallback(owner, std::move(function)));
    }
    /// Sends the members of the object `fields` in the format of a web form.
    template <class Owner, class Function>
    static Ref<HttpRequest> post(const std::string& url, const Value& fields, Owner* owner,
                                 Function function) {
        return startPost(url, fields, ReplyCallback(owner, std::move(function)));
    }

    /// Calls `function` whenever data arrives, with the number of received bytes and the number of expected
    /// bytes (0 if the server does not tell).
    template <class Owner, class Function>
    HttpRequest* onProgress(Owner* owner, Function function) {
        progressCallback = Callback<double, double>(owner, std::move(function));
        return this;
    }
    /// Ends the request without calling its function.
    void cancel();
    bool isRunning() const { return transfer != nullptr; }

    /// Receives data for all requests, and calls the functions of those that have finished. The program's
    /// loop calls this each time it runs.
    static void pollAll();
    static bool isAnyRunning();

    ~HttpRequest() override;

protected:
    void onDispose() override;

private:
    using ReplyCallback = Callback<const HttpReply&>;
    struct Transfer;
    template <class T, class... Args>
    friend Ref<T> make(Args&&... args);
    HttpRequest(const std::string& url, ReplyCallback callback);

    static Ref<HttpRequest> start(const std::string& url, ReplyCallback callback);
    static Ref<HttpRequest> startPost(const std::string& url, const Value& fields, ReplyCallback callback);
    void reportProgressOrTimeOut();
    void finish(HttpReply reply);

    std::unique_ptr<Transfer> transfer;
    ReplyCallback replyCallback;
    Callback<double, double> progressCallback;
};

/// Replaces characters that have a special meaning in a web address: "a&b 卡" becomes "a%26b%20%E5%8D%A1".
std::string encodeForUrl(std::string_view text);
/// Returns true for a complete http or https address.
bool isWebAddress(std::string_view url);

}  // namespace engine
