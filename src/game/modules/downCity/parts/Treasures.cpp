#include "game/modules/downCity/parts/Treasures.h"

#include "game/manager/DataManager.h"
#include "game/records/common/ItemData.h"

namespace game::downCity {

// The three drinks that restore stamina have the same picture here.
Ref<Texture> pictureOfItem(int item) {
    constexpr int DRINK = 1111071, LARGER_DRINKS[] = {1111198, 1111199};
    const bool isDrink = std::ranges::find(LARGER_DRINKS, item) != std::end(LARGER_DRINKS);
    return texture("undertomb/" + DataManager::getItemByID(isDrink ? DRINK : item)->item_img, TREASURES);
}

Ref<Texture> pictureOf(std::string_view kind, int item) {
    if (kind == "item")
        return pictureOfItem(item);
    return kind == "S"   ? texture("undertomb/silver", TREASURES)
           : kind == "G" ? texture("undertomb/gold", TREASURES)
                         : nullptr;
}

}  // namespace game::downCity
