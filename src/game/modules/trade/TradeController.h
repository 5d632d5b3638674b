// Connects the window of the caravans with its model.
#pragma once

#include "game/base/Controller.h"

namespace game::trade {

class TradeController : public Controller {
protected:
    void initialize() override;

private:
    void requestState();
    void requestRewards();
    void showPushedRewards();

    /// The rewards that the server has pushed, and that are not shown yet. They wait until the player is
    /// neither in a battle nor in a lesson of the guide.
    Value pushedRewards = Value::array();
};

}  // namespace game::trade
