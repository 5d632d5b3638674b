// Says that the luxury box takes a top-up, and leads there.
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
