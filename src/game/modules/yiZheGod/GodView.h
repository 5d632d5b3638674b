// Shows the pack of cards with its normal price and its reduced price, and whether the player can buy it
// now.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"

namespace game::yiZheGod {

/// Raises "RequestGod" when the player buys the pack. The event bubbles.
class GodView : public Control {
public:
    void getListData(const Value& reply);

protected:
    void initialize() override;

private:
    void createPack();
    void showState(const Value& offer);

    Ref<CustomLabel> oldPriceLabel;
    Ref<CustomLabel> newPriceLabel;
    Ref<CustomButton> btnBuy;
    Ref<CustomLabel> description;
    Ref<CustomLabel> boughtLabel;
    Ref<CustomLabel> topUpLabel;
};

}  // namespace game::yiZheGod
