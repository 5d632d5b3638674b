// The trade caravans. The feature is there from the start, since the server may send an award at any time.
//
// For the guide its parts have names: "tradeWin" (raises "ShowTradePopup"), "btnStart", and "tradePopup" ("start")
// with "buy". It raises "openTradeResult" with every state of the caravans, and "tradeRefused".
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
