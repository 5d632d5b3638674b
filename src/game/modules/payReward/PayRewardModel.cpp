#include "game/modules/payReward/PayRewardModel.h"

#include "game/controls/items/Rewards.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/VipCmd.h"
#include "game/records/common/UserData.h"

namespace game::payReward {

namespace {

constexpr int FETCHED = 2;

}  // namespace

void PayRewardModel::initialize() {
    addService("openFirstPay", VipCmd::DEST, VipCmd::FIRST_PAY, &PayRewardModel::onOpen);
    addService("getFirstPay", VipCmd::DEST, VipCmd::GET_FIRST_PAY, &PayRewardModel::onTaken,
               {.result = ResultAt::TopLevel,
                .success = SuccessIf::NotZero,
                .once = true,
                .asksAgain = "openFirstPay"});
    for (const auto& [place, gift] : DataManager::firstPayRewardMap)
        allPayRewardItemData->append(gift);
}

void PayRewardModel::onOpen(const Reply& reply) {
    const Value state = reply.value["firstPayVO"];
    if (state.isNone())
        return;
    gold = state["num"].toInt();
    setFlag(state["flag"].toInt());
}

void PayRewardModel::onTaken(const Reply& reply) {
    if (!reply.acceptedOrTold())
        return;
    setFlag(FETCHED);
    dispatch("hideFirstPayRewardView");
    Value gifts = Value::array({Value::object({{"type", "G"}, {"num", gold}})});
    for (const Value& gift : allPayRewardItemData->items())
        gifts.append(gift);
    showRewards(rewardsOf(gifts));
}

// Also stores the flag in the player's record, because the city's button depends on the record.
void PayRewardModel::setFlag(int flag) {
    rewardFlag = flag;
    UserData& player = *DataManager::userData;
    const int model = player.first_pay_flag ? player.first_pay_flag->model : 0;
    player.updateValue("first_pay_flag", Value::object({{"model", model}, {"flag", flag}}));
}

}  // namespace game::payReward
