// The part of a feature that sends requests to the server, and keeps the data that the server sends.
//
//     void LanternModel::initialize() {
//         addRequest("openLanterns", LanternCmd::OPEN, &LanternModel::onOpen);
//         addRequest("buyLantern", LanternCmd::BUY, &LanternModel::onBuy, {.dropsRepeats = true});
//         addPush(LanternCmd::GONE_OUT, &LanternModel::onGoneOut);
//     }
#pragma once

#include <map>

#include "game/net/SocketService.h"
#include "game/utils/Hooks.h"

namespace game {

class Model : public Object {
public:
    /// Derived models create their services here.
    virtual void initialize() {}

    /// Sends a request through the service with this name.
    ///     request("buyLantern", {{"id", 5}, {"num", 2}});
    virtual void request(std::string_view name, Value data);
    void request(std::string_view name) { request(name, Value()); }
    /// Returns whether a request with this name still waits for its reply.
    bool isWaiting(std::string_view name) const;

    Module* owner() const;
    void setOwner(Module* owner);

protected:
    /// Creates the service that sends this command. `handler` receives the replies. It is a method of the
    /// model or a lambda, with a `const Reply&` or no parameter.
    template <class Handler>
    void addService(std::string_view name, Command command, Handler handler, ServiceOptions options = {}) {
        storeService(name, make<SocketService>(command, callbackFor(std::move(handler)), options),
                     options.reloadService);
    }
    /// Like addService(), but only calls the handler if the server did what was requested. Otherwise the
    /// player reads the reason.
    template <class Handler>
    void addRequest(std::string_view name, Command command, Handler handler, ServiceOptions options = {}) {
        addService(
            name, command,
            [handler = callbackFor(std::move(handler))](const Reply& reply) {
                if (reply.acceptedOrShowRefusal())
                    handler(reply);
            },
            options);
    }
    /// Creates a service without a handler, for requests whose replies are not needed.
    void addService(std::string_view name, Command command, ServiceOptions options = {});
    /// Calls `handler` for every push with this command. If several receivers are registered for it, only the
    /// oldest one is called.
    template <class Handler>
    void addPush(Command command, Handler handler, ResultAt result = ResultAt::None) {
        addService(command.toString(), command, std::move(handler),
                   {.result = result, .coversScreen = false, .acceptsPushes = true});
    }

    void onDispose() override;

private:
    template <class Self, class Method>
    Callback<const Reply&> callbackFor(Method Self::*method) {
        return {static_cast<Self*>(this), method};
    }
    template <class Lambda>
    Callback<const Reply&> callbackFor(Lambda lambda) {
        return {this, std::move(lambda)};
    }
    void storeService(std::string_view name, Ref<SocketService> service, const char* serviceToReload);
    void requestAgain(const char* service);

    std::map<std::string, Ref<SocketService>, std::less<>> services;
    Weak<Module> owner_;
};

}  // namespace game
