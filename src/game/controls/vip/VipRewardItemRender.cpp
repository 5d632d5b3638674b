#include "game/controls/vip/VipRewardItemRender.h"

namespace game {

Ref<BaseAwardData> VipRewardItemRender::dataVO() const {
    const auto gift = data<BaseAwardData>();
    if (!gift)
        return nullptr;
    auto shown = make<BaseAwardData>();
    shown->type = gift->type == "2" ? "card" : gift->type == "3" ? "item" : gift->type;
    shown->id = gift->id;
    shown->num = gift->type == "S" ? Value(gift->num * 10000.0).toInt() : gift->num;
    return shown;
}

Ref<ListCollection> vipGifts(const Ref<VipAwardData>& level) {
    return make<ListCollection>(level ? Value(level->item_Arr) : Value());
}

}  // namespace game
