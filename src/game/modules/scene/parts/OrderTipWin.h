// Explains how stamina returns, and how many minutes the next point takes.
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
    void updateText();

    Ref<CustomLabel> body;
};

}  // namespace game::scene
