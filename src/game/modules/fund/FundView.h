// The fund's promise, the button that buys it, and its returns in a row.
#pragma once

#include "game/controls/windows/Window.h"

namespace game::fund {

/// Raises "Cost"; "Gain" with a level bubbles up from its cells.
class FundView : public Window {
public:
    void setForSale(bool isForSale) { buy->setVisible(isForSale); }

protected:
    void initialize() override;

private:
    Ref<CustomButton> buy;
};

}  // namespace game::fund
