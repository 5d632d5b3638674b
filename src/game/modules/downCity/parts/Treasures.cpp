#include "game/modules/downCity/parts/Treasures.h"

#include "game/controls/Currency.h"
#include "game/controls/items/Rewards.h"
#include "game/manager/DataManager.h"
#include "game/records/common/ItemData.h"
#include "game/records/generated/CardsAndItems.h"

namespace game::downCity {

namespace {

// The army rations of all three sizes have the same picture here.
Ref<Texture> itemPicture(int itemId) {
    if (itemId == Item::SMALL_RATION || itemId == Item::LARGE_RATION)
        itemId = Item::RATION;
    return texture("undertomb/" + DataManager::getItemByID(itemId)->item_img, TREASURE_ATLAS);
}

}  // namespace

Ref<Texture> treasurePicture(std::string_view kind, int itemId) {
    if (kind == "item")
        return itemPicture(itemId);
    return kind == "S"   ? texture("undertomb/silver", TREASURE_ATLAS)
           : kind == "G" ? texture("undertomb/gold", TREASURE_ATLAS)
                         : nullptr;
}

Ref<Texture> rewardPicture(std::string_view kind, int itemId) {
    if (const auto treasure = treasurePicture(kind, itemId))
        return treasure;
    // Cards have no small pictures of their own. So the picture for their experience stands for all of them.
    const std::string currency = currencyPicture(rewardKind(kind) == RewardKind::Card ? "J" : kind);
    return currency.empty() ? nullptr : texture("undertomb/" + currency, TREASURE_ATLAS);
}

}  // namespace game::downCity
