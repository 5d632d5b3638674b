/*
 * Passes the texts of the restart window to the extension as message, title and button label.
 * SDKLogout() returns -2 until sdkInitialize() has opened the extension.
 */
#include "game/platform/RestartPlatform.h"

namespace game {

using namespace engine;

RestartPlatform& RestartPlatform::getInstance() {
    static const Ref<RestartPlatform> platform = make<RestartPlatform>();
    return *platform;
}

int RestartPlatform::sdkInitialize() {
    return initialize();
}

int RestartPlatform::SDKLogout(const std::string& message, const std::string& title,
                               const std::string& buttonLabel) {
    return call("Logout", Value::array({message, title, buttonLabel}));
}

}  // namespace game
