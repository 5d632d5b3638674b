// The trade caravans. The player sends them on journeys, from which they bring experience and other rewards.
// The feature is created when the city opens, because the server may send a reward at any time.
//
// The new player's guide finds these parts by their names:
// - "tradeWin", which raises "ShowTradePopup". It contains the button "btnStart".
// - "tradePopup", which raises "start". It contains the button "buy".
//
// The module raises these events:
// - "openTradeResult": the state of the caravans has arrived, or has changed
// - "tradeRefused": the server has refused to change something, or has not answered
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
