#include "game/manager/UpdateManager.h"

#include "engine/core/Guard.h"

namespace game {

UpdateManager& UpdateManager::instance() {
    static UpdateManager* const manager = engine::make<UpdateManager>().detach();
    return *manager;
}

void UpdateManager::startUpdate() {
    Clock::main().add(this);
    secondTimer->start();
}

void UpdateManager::stopUpdate() {
    Clock::main().remove(this);
    secondTimer->stop();
}

void UpdateManager::addHandler(engine::Callback<> callback) {
    for (const auto& handler : handlers)
        if (handler->callback.isSame(callback))
            return;
    handlers.push_back(std::make_shared<Handler>(Handler{std::move(callback)}));
}

void UpdateManager::removeHandler(const engine::Callback<>& callback) {
    std::erase_if(handlers, [&](const auto& handler) {
        return handler->callback.isSame(callback) && (handler->isRemoved = true);
    });
}

// Calls the handlers. Handlers that are added during these calls wait until the next second. Handlers that
// are removed are not called any more.
void UpdateManager::onSecond() {
    std::erase_if(handlers, [](const auto& handler) { return !handler->callback.isAlive(); });
    const auto handlersToCall = handlers;
    for (auto handler = handlersToCall.rbegin(); handler != handlersToCall.rend(); ++handler)
        if (!(*handler)->isRemoved)
            runGuarded((*handler)->callback);
}

}  // namespace game
