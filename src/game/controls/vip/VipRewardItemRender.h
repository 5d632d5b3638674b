// One reward of a VIP level. In the table its type is "2" for a card, "3" for an item, or "S" for silver,
// which is counted in units of 10,000.
//
//     rewards->setDataProvider(vipRewards(DataManager::getVipAwardById(3)));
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

/// Returns the rewards of a VIP level. Without a level, the collection is empty.
Ref<ListCollection> vipRewards(const Ref<VipAwardData>& level);

}  // namespace game
