// Buttons for the windows that show VIP levels.
#pragma once

#include "game/controls/CustomButton.h"

namespace game {

/// Opens the window for topping up. The name of the button is "recharge".
class VipRechargeBtn : public CustomButton {
public:
    VipRechargeBtn();
};

/// An arrow that leads to the next or the previous page. It is pale while it is disabled.
class VipArrowButton : public CustomButton {
public:
    /// `direction` is "left" or "right". It also becomes the name of the button.
    explicit VipArrowButton(const std::string& direction);
    void setEnabled(bool enabled) override;
};

}  // namespace game
