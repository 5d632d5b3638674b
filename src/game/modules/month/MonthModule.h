// The window in which the player claims the daily gold of his month card. The server sends the gold by mail.
#pragma once

#include "game/base/Module.h"

namespace game::month {

class MonthModule : public Module {
public:
    static constexpr const char* NAME = "month";

    MonthModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::month
