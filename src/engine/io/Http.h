// Non-blocking HTTP requests, polled by the program's loop.
//
//     HttpRequest::get(url, this, &LoginModel::onServerList)->onProgress(this, &LoginModel::showProgress);
#pragma once

#include "engine/core/Object.h"

namespace engine {

struct HttpReply {
    /// What went wrong; empty when all went well. A status outside 2xx is an error.
    std::string error;
    int status = 0;
    Bytes body;

    bool succeeded() const { return error.empty(); }
    std::string text() const { return {body.begin(), body.end()}; }
};

/// Only http and https. Dropped silently as soon as the owner of its function is gone.
class HttpRequest : public Object {
public:
    /// The function takes a const HttpReply& and is always called later, never before these return.
    template <class Owner, class Function>
    static Ref<HttpRequest> get(const std::string& url, Owner* owner, Function function) {
        return start(url, Done(owner, std::move(function)));
    }
    /// Sends the members of an object as the fields of a form.
    template <class Owner, class Function>
    static Ref<HttpRequest> post(const std::string& url, const Value& fields, Owner* owner,
                                 Function function) {
        return startPost(url, fields, Done(owner, std::move(function)));
    }

    /// The bytes that came so far and all that are expected (0 when the server does not tell).
    template <class Owner, class Function>
    HttpRequest* onProgress(Owner* owner, Function function) {
        progressed = Callback<double, double>(owner, std::move(function));
        return this;
    }
    void cancel();
    bool isRunning() const { return transfer != nullptr; }

    /// Reports what came; the program's loop calls it once a turn.
    static void pollAll();
    static bool isAnyRunning();

    ~HttpRequest() override;

protected:
    void onDispose() override;

private:
    using Done = Callback<const HttpReply&>;
    struct Transfer;
    template <class T, class... Args>
    friend Ref<T> make(Args&&... args);
    HttpRequest(const std::string& url, Done done);

    static Ref<HttpRequest> start(const std::string& url, Done done);
    static Ref<HttpRequest> startPost(const std::string& url, const Value& fields, Done done);
    void report();
    void end(HttpReply reply);

    std::unique_ptr<Transfer> transfer;
    Done done;
    Callback<double, double> progressed;
};

/// "a&b 卡" becomes "a%26b%20%E5%8D%A1".
std::string encodeForUrl(std::string_view text);
/// Whether it is a whole http or https address.
bool isWebAddress(std::string_view url);

}  // namespace engine
