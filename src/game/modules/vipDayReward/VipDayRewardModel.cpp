/*
 * Keeps the player's reward from the page data, so that it can be shown after a claim, whose
 * callback gets no reply. The page data must therefore have arrived before a claim is answered.
 */
#include "game/modules/vipDayReward/VipDayRewardModel.h"

#include "game/controls/items/RewardListTip.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/VipCmd.h"
#include "game/records/common/CardData.h"
#include "game/records/common/ItemData.h"

namespace game::vipDayReward {

// Levels count from 1 and the array from 0: level 3 reads listVip[2]. Level 0 gives an empty Value
// without touching the array.
Value playerReward(const Value& reply) {
    const int level = reply["vip_lv"].toInt();
    return level > 0 ? reply["listVip"][level - 1]["reward"] : Value();
}

void VipDayRewardModel::initialize() {
    addRequest("dayVipInfo", VipCmd::DAY_VIP_INFO, &VipDayRewardModel::onDayVipInfoCallback);
    addClaimRequest("getDayReward", VipCmd::GET_DAY_REWARD, {this, &VipDayRewardModel::onDayRewardCallback},
                    {.result = ResultAt::TopLevel});
}

void VipDayRewardModel::onDayVipInfoCallback(const Reply& reply) {
    reward = playerReward(reply.value);
    dispatch(OPENED, reply.value);
}

// Shows the player what he has received: the silver, and each item and card once, without its amount.
void VipDayRewardModel::onDayRewardCallback() {
    Value rewards = Value::array();
    // Entries of other types add nothing here; the silver is taken from the first entry below.
    for (const Value& entry : reward) {
        if (entry["type"].toText() == "item")
            rewards.append(DataManager::getItemByID(entry["id"].toInt(), true));
        else if (entry["type"].toText() == "card")
            rewards.append(DataManager::getCardByID(entry["id"].toInt(), true));
    }
    RewardListTip::show(rewards, {.silver = reward[0]["num"].toInt()});
}

}  // namespace game::vipDayReward
