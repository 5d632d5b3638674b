#include "game/modules/pay/PayModel.h"

#include <algorithm>

#include "game/base/Notices.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/AwardCoupleCmd.h"
#include "game/net/cmd/PayCmd.h"
#include "game/net/cmd/VipRewardCmd.h"
#include "game/records/common/UserData.h"

namespace game::pay {

bool isMonthCard(const PayData& pack) {
    const std::string product = pack.pay_id.substr(pack.pay_id.rfind('.') + 1);
    return pack.isMonthCard == 1 || product == "32CNY" || product == "32" || product == "monthlycard";
}

int monthCardDays() {
    return DataManager::userData->month_reward_data[1].toInt();
}

bool canBuyMonthCard() {
    return DataManager::userData->month_reward_data[2].toInt() == 1;
}

void PayModel::initialize() {
    addService("openVipReward", VipRewardCmd::VIP_INFO, &PayModel::onVipInfo,
               {.success = SuccessIf::NotZero});
    addService("refresh", VipRewardCmd::VIP_REFRESH, [](const Reply& reply) { showMessageOf(reply); });
    addService("openView", AwardCoupleCmd::POP_PAY_AWARD_PANEL, &PayModel::onRewardOffered);
    addPush(PayCmd::FINISH_PAY, &PayModel::onFinishPay);
}

bool PayModel::isFirstPay() {
    const auto& firstPayment = DataManager::userData->first_pay_flag;
    return !firstPayment || firstPayment->flag != UserFirstPayRewardData::NOT_PAID;
}

void PayModel::refreshPayList() {
    if (!isListUpToDate())
        buildList();
    for (const Value& pack : payCollection->items())
        pack.as<PayData>()->pay_first = isFirstPay();
    payCollection->updateAll();
}

bool PayModel::isListUpToDate() const {
    return std::cmp_equal(payCollection->size(), DataManager::payMap.size()) &&
           std::ranges::all_of(DataManager::payMap,
                               [this](const auto& entry) { return payCollection->contains(entry.second); });
}

// Sorts the packs by id. If the first pack is the month card and the player can't buy it now, it becomes the
// last pack.
void PayModel::buildList() {
    std::vector<Ref<PayData>> packs;
    for (const auto& [id, pack] : DataManager::payMap)
        packs.push_back(pack);
    if (!packs.empty() && isMonthCard(*packs.front()) && !canBuyMonthCard())
        std::ranges::rotate(packs, packs.begin() + 1);
    payCollection->replaceAll(packs);
}

void PayModel::onVipInfo(const Reply& reply) {
    const auto vipInfo = reply.value["vipInfo"].to<VipInfoData>();
    if (!reply.accepted() || !vipInfo) {
        if (!reply.value.isNone())
            showNotice("pay_vipFailed");
        return;
    }
    vipData = vipInfo;
    dispatch("InitView");
    if (std::exchange(isFinishPay, false))
        dispatch("InitGoOnPayView");
}

void PayModel::onFinishPay(const Reply& reply) {
    if (reply.value["type"].toInt() != 1)
        return;
    // The server repeats this message until the client has sent the request "openView". The player reads
    // about each payment only once.
    if (const int serial = reply.value["serial"].toInt();
        serial > 0 && std::exchange(lastPaymentNumber, serial) == serial)
        return request("openView");
    showNotice("pay_success");
    // The player can't buy a second month card now. Only this value is changed here, because the server sends
    // the other values of `month_reward_data`.
    if (std::exchange(isPaymentForMonthCard, false)) {
        std::vector<Value> monthCard = DataManager::userData->month_reward_data.items();
        monthCard.resize(std::max<std::size_t>(monthCard.size(), 3));
        monthCard[2] = 0;
        DataManager::userData->updateValue("month_reward_data", monthCard);
    }
    // The server does not push the change of this field, so the field is changed here.
    if (UserData& player = *DataManager::userData; !isFirstPay())
        player.updateValue("first_pay_flag", {{"model", player.first_pay_flag->model},
                                              {"flag", UserFirstPayRewardData::CLAIMABLE}});
    isFinishPay = true;
    dispatch("finishPay");
}

void PayModel::onRewardOffered(const Reply& reply) {
    if (reply.accepted() && reply.value["status"].toInt() == AwardCoupleCmd::DUE)
        dispatch("openView", reply.value);
}

}  // namespace game::pay
