// The trade caravans. The player sends them on journeys, from which they bring experience and other rewards.
// The feature is created when the city opens, because the server may send a reward at any time.
//
// The new player's guide finds these parts by their names: "tradeWin", which raises "ShowTradePopup", with
// its button "btnStart"; and "tradePopup", which raises "start", with its button "buy". The module raises
// "openTradeResult" with the state of the caravans, and "tradeRefused" when the server has refused to change
// something, or has not answered.
#pragma once

#include "game/base/Module.h"

namespace game::trade {

class TradeModule : public Module {
public:
    static constexpr const char* NAME = "trade";

    TradeModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::trade
