// One article of a points shop.
#pragma once

#include "game/records/common/CardData.h"
#include "game/records/common/ItemData.h"

namespace game {

struct TowerShopItemData : engine::Record {
    static constexpr int CARD = 1;

    /// CARD; everything else is an item
    int shop_type = 0;
    /// What the purchase names
    int item_id = 0;
    /// For one, in the shop's currency
    int need_money = 0;
    /// The player can afford it
    bool enable = false;
    engine::Ref<CardData> cardItemData;
    engine::Ref<ItemData> equipItemData;
    /// The player's level that it needs
    int need_lv = 0;
    RECORD_FIELDS(TowerShopItemData, (engine::Record),
                  (shop_type, item_id, need_money, enable, cardItemData, equipItemData, need_lv))

    /// Shares the card and the item, and needs no level.
    engine::Ref<TowerShopItemData> clone() const {
        auto copy = engine::make<TowerShopItemData>(*this);
        copy->need_lv = 0;
        return copy;
    }
};

}  // namespace game
