// A page of the activities window, on which the player exchanges the points of his caravans for a reward.
#pragma once

#include "game/base/Module.h"

namespace game::tradeConversion {

class TradeConversionModule : public Module {
public:
    static constexpr const char* NAME = "tradeConversion";

    TradeConversionModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::tradeConversion
