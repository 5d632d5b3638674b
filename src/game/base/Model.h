// The part of a feature that talks to the server and keeps what it said.
//
//     void LanternModel::initialize() {
//         addService("openLanterns", LanternCmd::DEST, LanternCmd::OPEN, &LanternModel::onOpen);
//         addService("buyLantern", LanternCmd::DEST, LanternCmd::BUY, &LanternModel::onBuy, {.once = true});
//         addPush(LanternCmd::DEST, LanternCmd::GONE_OUT, &LanternModel::onGoneOut);
//     }
#pragma once

#include <map>

#include "game/base/Hooks.h"
#include "game/net/SocketService.h"

namespace game {

class Model : public Object {
public:
    /// Creates the services.
    virtual void initialize() {}

    /// Sends a request by the name of its service.
    virtual void request(std::string_view name, Value data);
    void request(std::string_view name) { request(name, Value()); }
    /// request("buyLantern", {{"id", 5}, {"num", 2}})
    void request(std::string_view name, std::initializer_list<std::pair<std::string_view, Value>> fields) {
        request(name, Value::object(fields));
    }
    /// Whether the last request of this name is still unanswered.
    bool isWaiting(std::string_view name) const;

    Module* owner() const;
    void setOwner(Module* owner);

protected:
    /// `answer` is a method of the model, or a lambda; it takes a const Reply& or nothing.
    template <class Answer>
    void addService(std::string_view name, int dest, int cmd, Answer answer, ServiceOptions options = {}) {
        keepService(name, make<SocketService>(dest, cmd, callbackFor(std::move(answer)), options),
                    options.asksAgain);
    }
    /// A request that needs no answer.
    void addService(std::string_view name, int dest, int cmd, ServiceOptions options = {});
    /// Hears what the server says unasked.
    template <class Answer>
    void addPush(int dest, int cmd, Answer answer, ResultAt result = ResultAt::None) {
        addService(std::to_string(dest) + "-" + std::to_string(cmd), dest, cmd, std::move(answer),
                   {.result = result, .covers = false, .isPushed = true});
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
    void keepService(std::string_view name, Ref<SocketService> service, const char* asksAgain);
    void askAgain(const char* service);

    std::map<std::string, Ref<SocketService>, std::less<>> services;
    Weak<Module> module;
};

}  // namespace game
