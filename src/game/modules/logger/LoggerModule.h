// A window for developers, which lists all messages between the client and the game server, without their
// content. The window and the button that opens it exist only if the build setting "socketLogger" is on.
#pragma once

#include "game/base/Module.h"

namespace game::logger {

class LoggerModule : public Module {
public:
    static constexpr const char* NAME = "Logger";

    LoggerModule();
    void initialize() override;

protected:
    void onDispose() override;

private:
    Ref<Object> btnOpen;
};

}  // namespace game::logger
