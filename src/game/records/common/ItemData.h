// An item or a piece of equipment, as the item table describes it.
#pragma once

#include "engine/core/Record.h"

namespace game {

/// What all items of one id have in common.
struct ItemTraits : engine::Record {
    int item_id = 0;
    std::string item_name;
    int combine_new_id = 0;
    /// Its picture in the atlas "items"
    std::string item_img;
    /// 1 to 6
    int quality = 0;
    /// The slot it is worn in, 1 to 10
    int equip_type = 0;
    /// 0 can be worn, 4 and above can be used
    int item_type = 0;
    int sell_price = 0;
    int max_lv = 0;
    int h_baoji = 0;
    int hp = 0;
    int s_baoji = 0;
    int s_gedang = 0;
    int s_hit = 0;
    int s_tough = 0;
    std::string desc;
    double upg_num = 0;
    int upg_gold = 0;
    int upg_full = 0;
    /// The player's level that it needs
    int use_level = 0;
    /// So many pieces make the card
    int combine_card_num = 0;
    int combine_card_id = 0;
    /// Wings: the gold that the small and the large repair cost
    int repric1 = 0;
    int repric2 = 0;
    /// Where to get it, in words
    std::vector<std::string> source;
    RECORD_FIELDS(ItemTraits, (engine::Record),
                  (item_id, item_name, combine_new_id, item_img, quality, equip_type, item_type, sell_price,
                   max_lv, h_baoji, hp, s_baoji, s_gedang, s_hit, s_tough, desc, upg_num, upg_gold, upg_full,
                   use_level, combine_card_num, combine_card_id, repric1, repric2, source))
};

/// One item, with what strengthening has made of it.
struct ItemData : ItemTraits {
    int i_h_baoji = 0;
    int i_hp = 0;
    int i_s_baoji = 0;
    int i_s_gedang = 0;
    int i_hit = 0;
    int i_tough = 0;
    int add_num = 0;
    std::string add_type;
    /// How many a reward or a list shows
    int item_num = 0;
    RECORD_FIELDS(ItemData, (ItemTraits),
                  (i_h_baoji, i_hp, i_s_baoji, i_s_gedang, i_hit, i_tough, add_num, add_type, item_num))

    /// Makes this the kind of item that `from` is; its own strength and number stay.
    void copy(const ItemTraits* from) {
        if (from)
            ItemTraits::operator=(*from);
    }
    /// Another item of this kind, not strengthened.
    engine::Ref<ItemData> clone() const {
        engine::Ref<ItemData> fresh = engine::make<ItemData>();
        fresh->copy(this);
        return fresh;
    }
};

}  // namespace game
