// The packs of gold that the player can buy, and his VIP data. Also receives the server's message that a
// payment was successful.
#pragma once

#include "game/base/Model.h"
#include "game/records/common/PayData.h"
#include "game/records/vip/VipInfoData.h"
#include "kit/ListCollection.h"

namespace game::pay {

/// Returns whether this pack is the month card. The pack's field `isMonthCard` is then 1, or the last part of
/// its `pay_id` is one of the names of the month card.
bool isMonthCard(const PayData& pack);
/// Returns how many days the player's month card is still valid.
int monthCardDays();
bool canBuyMonthCard();

/// Raises these events:
/// - "InitView" when `vipData` has been loaded. After a payment, "InitGoOnPayView" follows.
/// - "finishPay" when the server has confirmed a payment.
/// - "openView" with {times} when the player can claim a reward for a top-up.
class PayModel : public Model {
public:
    void initialize() override;

    /// In spite of its name, returns true if the player has already topped up. If not, his first purchase
    /// brings twice the gold.
    static bool isFirstPay();
    /// Updates every row of the list. If the packs have been replaced since the last call, the list shows the
    /// new packs.
    void refreshPayList();

    const Ref<kit::ListCollection> payCollection = make<kit::ListCollection>();
    Ref<VipInfoData> vipData;
    /// Whether the payment that the player has started last is for the month card. It is false again when the
    /// payment is confirmed.
    bool isPaymentForMonthCard = false;

private:
    bool isListUpToDate() const;
    void buildList();
    void onVipInfo(const Reply& reply);
    void onFinishPay(const Reply& reply);
    void onRewardOffered(const Reply& reply);

    /// True after a payment, until the VIP data has been loaded.
    bool isFinishPay = false;
    /// The number of the last payment that the player was told about.
    int lastPaymentNumber = 0;
};

}  // namespace game::pay
