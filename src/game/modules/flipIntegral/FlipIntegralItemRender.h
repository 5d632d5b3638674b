// One article, with its price in points and a button to buy it.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "game/records/flipIntegral/FlipIntegralVO.h"

namespace game::flipIntegral {

/// Raises "exchange" with the article when the player buys it. The event bubbles.
class FlipIntegralItemRender : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<BaseAwardItemRenderer> articleCell;
    Ref<CustomLabel> priceLabel;
};

}  // namespace game::flipIntegral
