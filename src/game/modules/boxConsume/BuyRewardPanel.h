// A pop-up that says that the luxury box requires a top-up. A button opens the top-up window.
#pragma once

#include "game/controls/windows/Popup.h"

namespace game::boxConsume {

class BuyRewardPanel : public Popup {
public:
    BuyRewardPanel() { setIsHasCloseButton(false); }

protected:
    void initialize() override;
};

}  // namespace game::boxConsume
