// Ends the game and starts it again at its login screen.
#pragma once

#include "game/platform/NativeExtension.h"

namespace game {

struct RestartPlatformEvent {
    static constexpr const char* STATUS = "status";
};

class RestartPlatform : public ExtensionPlatform {
public:
    static constexpr const char* ID = "com.morvex.restart";
    static RestartPlatform& getInstance();

    int sdkInitialize();
    /// Shows the message in a window with one button. A tap on the button restarts the game.
    int SDKLogout(const std::string& message = "", const std::string& title = "",
                  const std::string& buttonLabel = "");

    RestartPlatform() : ExtensionPlatform(ID) {}
};

}  // namespace game
