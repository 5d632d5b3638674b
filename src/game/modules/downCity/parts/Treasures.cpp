#include "game/modules/downCity/parts/Treasures.h"

#include "game/manager/DataManager.h"
#include "game/records/common/ItemData.h"

namespace game::downCity {

// The three drinks that restore stamina have the same picture here.
Ref<Texture> itemPicture(int itemId) {
    constexpr int DRINK = 1111071, LARGER_DRINKS[] = {1111198, 1111199};
    const bool isDrink = std::ranges::find(LARGER_DRINKS, itemId) != std::end(LARGER_DRINKS);
    return texture("undertomb/" + DataManager::getItemByID(isDrink ? DRINK : itemId)->item_img,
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
