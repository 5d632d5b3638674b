// The month card's gold of the day, which comes by mail.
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
