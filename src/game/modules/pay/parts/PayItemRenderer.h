// A row in the list of the top-up window: a pack of gold or the month card, with its price and the button
// that buys it.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/AddImageLabel.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"

namespace game::pay {

/// Raises "BuyRedDiamond" with the PayData of the row when the player taps the button that buys it. The event
/// bubbles.
class PayItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> goldPicture, cornerSign, titlePicture, doubleNotice;
    Ref<AddImageLabel> amountLabel;
    Ref<CustomLabel> description, priceLabel;
    Ref<CustomButton> btnBuy;
};

}  // namespace game::pay
