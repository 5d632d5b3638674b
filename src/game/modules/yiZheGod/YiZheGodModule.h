// A page of the activities window. At certain hours, a player who has topped up today can buy a pack of
// cards for a tenth of its normal price, once per day.
#pragma once

#include "game/base/Module.h"

namespace game::yiZheGod {

class YiZheGodModule : public Module {
public:
    static constexpr const char* NAME = "yiZheGod";

    YiZheGodModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::yiZheGod
