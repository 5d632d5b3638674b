// Joins the caravans' window and their model.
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

    /// Those that came during a battle.
    Value awards = Value::array();
};

}  // namespace game::trade
