// The pop-ups of the caravans' window.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/items/RewardListTip.h"
#include "game/controls/windows/Popup.h"

namespace game::trade {

/// The list of received rewards, with a line that says where the player finds the experience cards.
class TradeRewardListTip : public RewardListTip {
protected:
    void initialize() override;
};

/// Explains the rules of the caravans.
class TradeHelperPopup : public Popup {
public:
    TradeHelperPopup() : Popup(POPUP_TWO) {}
    static void open();

protected:
    void initialize() override;
};

}  // namespace game::trade
