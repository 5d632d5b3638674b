#include "game/modules/downCity/parts/Treasures.h"

#include "game/manager/DataManager.h"
#include "game/records/common/ItemData.h"
#include "game/records/generated/CardsAndItems.h"

namespace game::downCity {

// The army rations of all three sizes have the same picture here.
Ref<Texture> itemPicture(int itemId) {
    if (itemId == Item::SMALL_RATION || itemId == Item::LARGE_RATION)
        itemId = Item::RATION;
    return texture("undertomb/" + DataManager::getItemByID(itemId)->item_img, TREASURE_ATLAS);
}

Ref<Texture> treasurePicture(std::string_view kind, int itemId) {
    if (kind == "item")
        return itemPicture(itemId);
    return kind == "S"   ? texture("undertomb/silver", TREASURE_ATLAS)
           : kind == "G" ? texture("undertomb/gold", TREASURE_ATLAS)
                         : nullptr;
}

}  // namespace game::downCity
