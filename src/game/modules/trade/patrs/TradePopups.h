// What the caravans' window tells in pop-ups.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/items/RewardListTip.h"
#include "game/controls/windows/Popup.h"

namespace game::trade {

/// The reward strip, with a line on where the experience has gone.
class TradeRewardListTip : public RewardListTip {
protected:
    void initialize() override;
};

class TradeHelperPopup : public Popup {
public:
    TradeHelperPopup() : Popup(POPUP_TWO) {}
    static void open();

protected:
    void initialize() override;
};

}  // namespace game::trade
