// The two parts of the fund's window.
#pragma once

#include "game/controls/CustomButton.h"
#include "kit/ListCollection.h"

namespace game::fund {

/// Contains the button that buys the fund, and the button that opens the top-up window. A tap on the buy
/// button raises "Cost", which bubbles.
class FundBase : public kit::Control {
public:
    void setForSale(bool isForSale) { btnBuy->setVisible(isForSale); }

protected:
    void initialize() override;

private:
    Ref<CustomButton> btnBuy;
};

/// Explains the fund, and shows its rewards in a row.
class FundReward : public kit::Control {
public:
    explicit FundReward(Ref<kit::ListCollection> rows) : rows(std::move(rows)) {}

protected:
    void initialize() override;

private:
    const Ref<kit::ListCollection> rows;
};

}  // namespace game::fund
