#include "game/modules/downCity/parts/Treasures.h"

#include "game/manager/DataManager.h"
#include "game/records/common/ItemData.h"

namespace game::downCity {

// The army rations of all three sizes have the same picture here.
Ref<Texture> itemPicture(int itemId) {
    constexpr int RATION = 1111071, OTHER_RATIONS[] = {1111198, 1111199};
    const bool isOtherRation = std::ranges::find(OTHER_RATIONS, itemId) != std::end(OTHER_RATIONS);
    return texture("undertomb/" + DataManager::getItemByID(isOtherRation ? RATION : itemId)->item_img,
                   TREASURE_ATLAS);
}

Ref<Texture> treasurePicture(std::string_view kind, int itemId) {
    if (kind == "item")
        return itemPicture(itemId);
    return kind == "S"   ? texture("undertomb/silver", TREASURE_ATLAS)
           : kind == "G" ? texture("undertomb/gold", TREASURE_ATLAS)
                         : nullptr;
}

}  // namespace game::downCity
