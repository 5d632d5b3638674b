// The buttons of the screens around VIP levels.
#pragma once

#include "game/controls/CustomButton.h"

namespace game {

/// Leads to the top-up by itself. Its name is "recharge".
class VipRechargeBtn : public CustomButton {
public:
    VipRechargeBtn();
};

/// Pale while it is disabled.
class VipArrowButton : public CustomButton {
public:
    /// "left" or "right", which is its name too.
    explicit VipArrowButton(const std::string& direction);
    void setEnabled(bool enabled) override;
};

}  // namespace game
