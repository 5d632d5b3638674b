/*
 * Translates a reward from the table into the form that the tile shows, using a new object so that
 * the table's record stays unchanged.
 */
#include "game/controls/vip/VipRewardItemRender.h"

namespace game {

Ref<BaseAwardData> VipRewardItemRender::dataVO() const {
    const auto reward = data<BaseAwardData>();
    if (!reward)
        return nullptr;
    auto tileData = make<BaseAwardData>();
    tileData->type = reward->type == "2" ? "card" : reward->type == "3" ? "item" : reward->type;
    tileData->id = reward->id;
    // Silver with a `num` of 3 becomes 30000.
    tileData->num = reward->type == "S" ? Value(reward->num * 10000.0).toInt() : reward->num;
    return tileData;
}

Ref<ListCollection> vipRewards(const Ref<VipAwardData>& level) {
    return make<ListCollection>(level ? Value(level->item_Arr) : Value());
}

}  // namespace game
