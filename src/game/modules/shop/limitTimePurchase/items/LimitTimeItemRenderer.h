// An article of the sale: both prices, what is left of it, and how long the player has to wait for the next.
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
    Ref<CustomLabel> oldPrice, newPrice, stock, limit;
};

}  // namespace game::shop
