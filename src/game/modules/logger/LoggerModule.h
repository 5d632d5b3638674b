// For developers: a window with all that goes over the line to the game server. Its small button stands in
// the city of builds that keep this list; see the setting "socketLogger".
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
    Ref<Object> opener;
};

}  // namespace game::logger
