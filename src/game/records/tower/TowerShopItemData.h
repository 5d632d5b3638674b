// An article of a shop in which the player pays with points or coins.
#pragma once

#include "game/records/common/CardData.h"
#include "game/records/common/ItemData.h"

namespace game {

struct TowerShopItemData : engine::Record {
    /// The value of `shop_type` for a card.
    static constexpr int CARD = 1;

    /// CARD for a card; every other value means an item.
    int shop_type = 0;
    /// The id of the card or item, which the client sends when it buys the article.
    int item_id = 0;
    /// The price of one, in the currency of the shop.
    int need_money = 0;
    /// Whether the player has enough money.
    bool enable = false;
    /// The card or the item; the other field is null.
    engine::Ref<CardData> cardItemData;
    engine::Ref<ItemData> equipItemData;
    /// The level that the player needs.
    int need_lv = 0;
    RECORD_FIELDS(TowerShopItemData, (engine::Record),
                  (shop_type, item_id, need_money, enable, cardItemData, equipItemData, need_lv))

    /// Returns a copy without the required level. The copy uses the same records for the card and the item.
    engine::Ref<TowerShopItemData> clone() const {
        auto copy = engine::make<TowerShopItemData>(*this);
        copy->need_lv = 0;
        return copy;
    }
};

}  // namespace game
