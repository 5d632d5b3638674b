// The two halves of the fund's window.
#pragma once

#include "game/controls/CustomButton.h"
#include "kit/ListCollection.h"

namespace game::fund {

/// The button that buys the fund, whose "Cost" bubbles, and the way to the top-up.
class FundBase : public kit::Control {
public:
    void setForSale(bool isForSale) { buy->setVisible(isForSale); }

protected:
    void initialize() override;

private:
    Ref<CustomButton> buy;
};

/// The fund's promise, and its returns in a row.
class FundReward : public kit::Control {
public:
    explicit FundReward(Ref<kit::ListCollection> rows) : rows(std::move(rows)) {}

protected:
    void initialize() override;

private:
    const Ref<kit::ListCollection> rows;
};

}  // namespace game::fund
