// An article of the limited-time sale. It shows the old and the new price, the number of remaining pieces,
// and the time until the player can buy another piece. If he does not have to wait, it shows his personal
// limit instead of the time.
#pragma once

#include "game/controls/Countdown.h"
#include "game/controls/shops/ShopItemRenderer.h"
#include "game/records/shop/LimitTimeItemData.h"

namespace game::shop {

/// Raises "buyRewardResquset" with `sid` and `num`; it bubbles.
class LimitTimeItemRenderer : public ShopItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void confirmBuyItemHandler(Event& event) override;

private:
    Ref<CustomLabel> addPrice(std::string_view key, double y);
    void showLimit();

    const Ref<Countdown> coolDown = make<Countdown>();
    Ref<CustomLabel> oldPrice, newPrice, stockLabel, limitLabel;
};

}  // namespace game::shop
