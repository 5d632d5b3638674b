// The battles that the player has saved, and sharing them in the chat.
//
// Hears "SaveReport" with a battle's key; the player then reads what the server says to it.
#pragma once

#include "game/base/Module.h"

namespace game::report {

class ReportModule : public Module {
public:
    static constexpr const char* NAME = "Report";

    ReportModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::report
