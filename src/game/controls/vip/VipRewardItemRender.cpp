#include "game/controls/vip/VipRewardItemRender.h"

namespace game {

Ref<BaseAwardData> VipRewardItemRender::dataVO() const {
    const auto reward = data<BaseAwardData>();
    if (!reward)
        return nullptr;
    auto award = make<BaseAwardData>();
    award->type = reward->type == "2" ? "card" : reward->type == "3" ? "item" : reward->type;
    award->id = reward->id;
    award->num = reward->type == "S" ? Value(reward->num * 10000.0).toInt() : reward->num;
    return award;
}

Ref<ListCollection> vipRewards(const Ref<VipAwardData>& level) {
    return make<ListCollection>(level ? Value(level->item_Arr) : Value());
}

}  // namespace game
