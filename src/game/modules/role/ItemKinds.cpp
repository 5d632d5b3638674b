/*
 * Answers questions about special groups of items by comparing their ids with fixed ranges, lists
 * and a table.
 */
#include "game/modules/role/ItemKinds.h"

#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"
#include "game/records/generated/CardsAndItems.h"

namespace game::role {

namespace {

// Each pair stands here twice, once from each side, so findPair compares just the first field: a
// medium box leads to the medium key, and the medium key leads back to the medium box.
constexpr BoxKeyPair BOX_KEY_PAIRS[] = {
    {Item::COMMON_BOX, Item::COMMON_KEY, "role_commonKey", "role_goToChange", false},
    {Item::MEDIUM_BOX, Item::MEDIUM_KEY, "role_middleKey", "role_getKey", true},
    {Item::LUXURY_BOX, Item::LUXURY_KEY, "role_goodKey", "role_getKey", true},
    {Item::COMMON_KEY, Item::COMMON_BOX, "role_commonKey", "role_goToChange", false},
    {Item::MEDIUM_KEY, Item::MEDIUM_BOX, "role_middleBox", "role_getBox", true},
    {Item::LUXURY_KEY, Item::LUXURY_BOX, "role_goodBox", "role_getBox", true},
};

}  // namespace

// Both ends of the range count. A plain item with an id between them would be taken for a piece
// too.
bool isCardPiece(const ItemData& item) {
    return item.item_type == OwnedItem::PLAIN && item.item_id >= Item::MA_CHAO_FRAGMENT &&
           item.item_id <= Item::ZHANG_XIU_FRAGMENT;
}

bool refuseAtFullStamina(const ItemData& item) {
    const bool givesStamina = item.item_id == Item::RATION || item.item_id == Item::SMALL_RATION ||
                              item.item_id == Item::LARGE_RATION;
    // The limit itself counts as full: at 49 of 50 the item is allowed, at 50 of 50 it is refused.
    if (!givesStamina || DataManager::userData->order < DataManager::userData->max_order)
        return false;
    CustomAlert::show(text("role_tips"));
    return true;
}

const BoxKeyPair* findPair(int item) {
    for (const BoxKeyPair& pair : BOX_KEY_PAIRS)
        if (pair.item == item)
            return &pair;
    return nullptr;
}

}  // namespace game::role
