// The battles that the player has saved as reports. He can share them in the chat.
//
// Receives "SaveReport" with the key of a battle. The player then reads the server's answer.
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
