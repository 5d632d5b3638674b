// Explains how stamina comes back, and when the next point does.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Popup.h"

namespace game::scene {

class OrderTipWin : public Popup {
public:
    OrderTipWin();

protected:
    void initialize() override;

private:
    void write();

    Ref<CustomLabel> body;
};

}  // namespace game::scene
