// Connects the window of the caravans with its model.
#pragma once

#include "game/base/Controller.h"

namespace game::trade {

class TradeController : public Controller {
protected:
    void initialize() override;

private:
    void askForState();
    void collect();
    void showAwards();

    /// The rewards that the server has pushed, and that are not shown yet. During a battle they wait for its
    /// end.
    Value awards = Value::array();
};

}  // namespace game::trade
