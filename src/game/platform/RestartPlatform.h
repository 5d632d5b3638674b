// Ends the running game and brings it back at its login screen.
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
    /// Shows the message with one button, then restarts.
    int SDKLogout(const std::string& message = "", const std::string& title = "",
                  const std::string& confirm = "");

    RestartPlatform() : ExtensionPlatform(ID) {}
};

}  // namespace game
