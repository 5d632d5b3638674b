// An item or a piece of equipment, as the table of items describes it.
#pragma once

#include "engine/core/Record.h"

namespace game {

/// The values that all items with the same id have in common.
struct ItemTraits : engine::Record {
    int item_id = 0;
    std::string item_name;
    /// Not used.
    int combine_new_id = 0;
    /// The name of the picture in the atlas "items".
    std::string item_img;
    /// The quality, from 1 to 6.
    int quality = 0;
    /// The slot in which the general wears the item, from 1 to 10.
    int equip_type = 0;
    /// 0 for equipment, 4 and above for items that the player can use.
    int item_type = 0;
    int sell_price = 0;
    /// The highest level that strengthening can reach; 0 if the item can't be strengthened.
    int max_lv = 0;
    /// The next six fields are not used. StrengthenDesc contains what a piece of equipment adds.
    int h_baoji = 0;
    int hp = 0;
    int s_baoji = 0;
    int s_gedang = 0;
    int s_hit = 0;
    int s_tough = 0;
    std::string desc;
    /// `upg_num`, `upg_gold` and `upg_full` are not used.
    double upg_num = 0;
    int upg_gold = 0;
    int upg_full = 0;
    /// The level that the player needs for the item.
    int use_level = 0;
    /// For pieces of a card: how many pieces make the card, and the id of the card.
    int combine_card_num = 0;
    int combine_card_id = 0;
    /// For wings: the price in gold of a small and of a large repair.
    int repric1 = 0;
    int repric2 = 0;
    /// The ways in which the player can get the item, as texts.
    std::vector<std::string> source;
    RECORD_FIELDS(ItemTraits, (engine::Record),
                  (item_id, item_name, combine_new_id, item_img, quality, equip_type, item_type, sell_price,
                   max_lv, h_baoji, hp, s_baoji, s_gedang, s_hit, s_tough, desc, upg_num, upg_gold, upg_full,
                   use_level, combine_card_num, combine_card_id, repric1, repric2, source))
};

/// One item, with the gain from its last strengthening.
struct ItemData : ItemTraits {
    /// The gain from the last strengthening, which the forge shows. Two names are exchanged: `i_hit` is the
    /// gain in toughness, and `i_tough` the gain in hit.
    int i_h_baoji = 0;
    int i_hp = 0;
    int i_s_baoji = 0;
    int i_s_gedang = 0;
    int i_hit = 0;
    int i_tough = 0;
    /// `add_num` and `add_type` are not used.
    int add_num = 0;
    std::string add_type;
    /// How many of this item a reward or a list contains.
    int item_num = 0;
    RECORD_FIELDS(ItemData, (ItemTraits),
                  (i_h_baoji, i_hp, i_s_baoji, i_s_gedang, i_hit, i_tough, add_num, add_type, item_num))

    /// Copies the values in ItemTraits from `from`. Null changes nothing. The gains from strengthening and
    /// `item_num` don't change.
    void copy(const ItemTraits* from) {
        if (from)
            ItemTraits::operator=(*from);
    }
    /// Returns another item of this kind, which is not strengthened.
    engine::Ref<ItemData> clone() const {
        engine::Ref<ItemData> newItem = engine::make<ItemData>();
        newItem->copy(this);
        return newItem;
    }
};

}  // namespace game
