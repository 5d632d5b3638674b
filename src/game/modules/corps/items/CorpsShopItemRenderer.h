// An article in the guild's shop. Players pay for it with their contributions.
#pragma once

#include "game/controls/shops/ShopItemRenderer.h"

namespace game::corps {

/// Raises "confirmBuyItem" with {item_id, shop_type, ctype, num}. `num` is always 1.
class CorpsShopItemRenderer : public ShopItemRenderer {
public:
    static constexpr double WIDTH = 445, HEIGHT = 160;

protected:
    void initialize() override;
    Ref<TowerShopItemData> dataVO() const override { return shopItem; }
    void commitData() override;
    void confirmBuyItemHandler(Event& event) override;

private:
    Ref<TowerShopItemData> shopItem;
    Ref<DisplayObject> contributionIcon;
    Ref<CustomLabel> price, stock;
};

}  // namespace game::corps
