// One gift of a VIP level, as the tables write it: "2" a card, "3" an item, "S" silver in ten thousands.
//
//     gifts->setDataProvider(vipGifts(DataManager::getVipAwardById(3)));
#pragma once

#include "game/controls/items/RewardTile.h"
#include "game/records/common/VipAwardData.h"

namespace game {

class VipRewardItemRender : public RewardTile {
public:
    using RewardTile::RewardTile;

protected:
    Ref<BaseAwardData> dataVO() const override;
};

/// Empty for a level that the tables lack.
Ref<ListCollection> vipGifts(const Ref<VipAwardData>& level);

}  // namespace game
