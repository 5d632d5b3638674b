// Connects the window of the caravans with its model.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/trade/TradeModel.h"
#include "game/modules/trade/TradeView.h"

namespace game::trade {

class TradeController : public ControllerOf<TradeModel, TradeView> {
protected:
    void initialize() override;

private:
    void requestState();
    void requestRewards();
    void showPushedRewards();

    /// The rewards that the server has pushed, until they are shown. During a battle, they wait for its end.
    Value pushedRewards = Value::array();
};

}  // namespace game::trade
