#include "game/manager/UpdateManager.h"

#include "engine/core/Guard.h"

namespace game {

UpdateManager& UpdateManager::instance() {
    static UpdateManager* const one = engine::make<UpdateManager>().detach();
    return *one;
}

void UpdateManager::startUpdate() {
    Clock::main().add(this);
    second->start();
}

void UpdateManager::stopUpdate() {
    Clock::main().remove(this);
    second->stop();
}

void UpdateManager::addHandler(engine::Callback<> callback) {
    for (const auto& handler : handlers)
        if (handler->callback.isSame(callback))
            return;
    handlers.push_back(std::make_shared<Handler>(Handler{std::move(callback)}));
}

void UpdateManager::removeHandler(const engine::Callback<>& callback) {
    std::erase_if(handlers, [&](const auto& handler) {
        return handler->callback.isSame(callback) && (handler->removed = true);
    });
}

// Calls the handlers. Handlers that are added during these calls wait until the next second. Handlers that
// are removed are not called any more.
void UpdateManager::onSecond() {
    std::erase_if(handlers, [](const auto& handler) { return !handler->callback.isAlive(); });
    const auto called = handlers;
    for (auto handler = called.rbegin(); handler != called.rend(); ++handler)
        if (!(*handler)->removed)
            guarded((*handler)->callback);
}

}  // namespace game
