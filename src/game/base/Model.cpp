#include "game/base/Model.h"

#include "engine/core/Event.h"
#include "engine/core/Mistakes.h"
#include "game/base/Module.h"
#include "game/net/SocketConnection.h"

namespace game {

namespace {

/// If a request gets no reply although the game is connected, sends it once more. After that, the player has
/// to try again. Sends nothing while another request of the service waits for its reply. Otherwise, two
/// requests that always fail would be repeated without end.
void repeatOnce(SocketService& service) {
    const auto repeatedData = std::make_shared<Value>();
    service.on("unanswered", &service, [&service, repeatedData](const Event& event) {
        if (SocketConnection::instance().isConnected() && !service.isWaiting() &&
            std::exchange(*repeatedData, event.data) != event.data)
            service.request(event.data);
    });
}

}  // namespace

void Model::request(std::string_view name, Value data) {
    const auto found = services.find(name);
    if (found == services.end())
        return reportMistake("不存在的service-->" + std::string(name));
    // The server expects some data with every request.
    found->second->request(data.isNone() ? Value::object({{"a1", "1"}}) : std::move(data));
}

bool Model::isWaiting(std::string_view name) const {
    const auto found = services.find(name);
    if (found == services.end())
        reportMistake("不存在的service-->" + std::string(name));
    return found != services.end() && found->second->isWaiting();
}

void Model::addService(std::string_view name, Command command, ServiceOptions options) {
    storeService(name, make<SocketService>(command, Callback<const Reply&>(), options),
                 options.reloadService);
}

void Model::storeService(std::string_view name, Ref<SocketService> service, const char* serviceToReload) {
    if (serviceToReload && name == serviceToReload)
        repeatOnce(*service);
    else if (serviceToReload)
        // After a refusal or a missing reply, the screen may show old data. So request the data again.
        for (const char* failure : {"unanswered", "refused"})
            service->on(failure, this, [this, serviceToReload] { requestAgain(serviceToReload); });
    Ref<SocketService>& entry = services[std::string(name)];
    if (entry)
        entry->dispose();
    entry = std::move(service);
}

// Does nothing without a connection: when the connection is lost, all windows close, and each requests its
// data when it is opened again.
void Model::requestAgain(const char* service) {
    if (!SocketConnection::instance().isConnected() || isWaiting(service))
        return;
    // Without data, the service repeats the data of its last request, such as the number of the page.
    if (const auto found = services.find(service); found != services.end())
        found->second->request({});
}

Module* Model::owner() const {
    return owner_.get();
}

void Model::setOwner(Module* owner) {
    owner_ = owner;
}

void Model::onDispose() {
    for (auto& [name, service] : services)
        service->dispose();
    services.clear();
    owner_ = {};
    Object::onDispose();
}

}  // namespace game
