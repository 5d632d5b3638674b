// The fund's promise, the button that buys it, and its returns in a row.
#pragma once

#include "game/controls/windows/Window.h"
#include "game/modules/fund/FundParts.h"

namespace game::fund {

/// "Cost", and "Gain" with a level, bubble up from its parts.
class FundView : public Window {
public:
    void setForSale(bool isForSale) { buttons->setForSale(isForSale); }

protected:
    void initialize() override;

private:
    Ref<FundBase> buttons;
};

}  // namespace game::fund
