#include "game/modules/role/ItemKinds.h"

#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"

namespace game::role {

namespace {

constexpr BoxKeyPair BOX_KEY_PAIRS[] = {
    {1111106, 1111109, "role_commonKey", "role_goToChange", false},
    {1111107, 1111110, "role_middleKey", "role_getKey", true},
    {1111108, 1111111, "role_goodKey", "role_getKey", true},
    {1111109, 1111106, "role_commonKey", "role_goToChange", false},
    {1111110, 1111107, "role_middleBox", "role_getBox", true},
    {1111111, 1111108, "role_goodBox", "role_getBox", true},
};

}  // namespace

bool isCardPiece(const ItemData& item) {
    return item.item_type == OwnedItem::PLAIN && item.item_id >= 4000001 && item.item_id <= 4000024;
}

bool refuseAtFullStamina(const ItemData& item) {
    const bool givesStamina = item.item_id == 1111071 || item.item_id == 1111198 || item.item_id == 1111199;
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
