#include "game/modules/payReward/PayRewardModel.h"

#include "game/controls/items/Rewards.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/VipCmd.h"
#include "game/records/common/UserData.h"

namespace game::payReward {

void PayRewardModel::initialize() {
    addService("openFirstPay", VipCmd::FIRST_PAY, &PayRewardModel::onOpen);
    addRequest("getFirstPay", VipCmd::GET_FIRST_PAY, &PayRewardModel::onClaimed,
               {.result = ResultAt::TopLevel,
                .success = SuccessIf::NotZero,
                .dropsRepeats = true,
                .reloadService = "openFirstPay"});
    for (const auto& [slot, reward] : DataManager::firstPayRewardMap)
        allPayRewardItemData->append(reward);
}

void PayRewardModel::onOpen(const Reply& reply) {
    const Value state = reply.value["firstPayVO"];
    if (state.isNone())
        return;
    gold = state["num"].toInt();
    setFlag(state["flag"].toInt());
}

void PayRewardModel::onClaimed() {
    setFlag(UserFirstPayRewardData::CLAIMED);
    dispatch("hideFirstPayRewardView");
    Value rewards = Value::array({Value::object({{"type", "G"}, {"num", gold}})});
    for (const Value& reward : allPayRewardItemData->items())
        rewards.append(reward);
    showRewards(rewardsOf(rewards));
}

// Also stores the flag in the player's record, because the city's button depends on the record. But if the
// server has not sent the record's field, the first purchase does not bring twice the gold, and the field must
// not promise that.
void PayRewardModel::setFlag(int flag) {
    rewardFlag = flag;
    UserData& player = *DataManager::userData;
    if (!player.first_pay_flag && flag == UserFirstPayRewardData::NOT_PAID)
        return;
    const int model = player.first_pay_flag ? player.first_pay_flag->model : 0;
    player.updateValue("first_pay_flag", {{"model", model}, {"flag", flag}});
}

}  // namespace game::payReward
