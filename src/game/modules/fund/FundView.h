// The window explains the growth fund, and shows its rewards and the button that buys it.
#pragma once

#include "game/controls/windows/Window.h"
#include "game/modules/fund/FundModel.h"
#include "game/modules/fund/FundParts.h"

namespace game::fund {

/// Raises "Cost" when the player buys the fund, and "Gain" with a level when he claims a reward. Both events
/// bubble up from the parts of the window.
class FundView : public ViewOf<FundModel, Window> {
public:
    /// Shows or hides the button that buys the fund.
    void setForSale(bool isForSale) { buttons->setForSale(isForSale); }

protected:
    void initialize() override;

private:
    Ref<FundBase> buttons;
};

}  // namespace game::fund
