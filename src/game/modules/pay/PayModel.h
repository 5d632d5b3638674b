// The packs on sale, and what follows when the server confirms a payment.
#pragma once

#include "game/base/Model.h"
#include "game/records/common/PayData.h"
#include "game/records/vip/VipInfoData.h"
#include "kit/ListCollection.h"

namespace game::pay {

/// By its mark, or by the end of its product's name.
bool isMonthCard(const PayData& pack);
/// Until the running month card ends.
int monthCardDays();
bool canBuyMonthCard();

/// Raises "InitView" when vipData is new and "finishPay" for a confirmed payment; "InitGoOnPayView" at the
/// first VIP standing after one; "openView" with {times} of an award.
class PayModel : public Model {
public:
    void initialize() override;

    /// False while the first purchase still counts double.
    static bool isFirstPay();
    /// Takes up a catalogue that has replaced the one on show, and draws every row anew.
    void refreshPayList();

    const Ref<kit::ListCollection> payCollection = make<kit::ListCollection>();
    Ref<VipInfoData> vipData;
    /// The month card is what the player is about to pay for.
    bool isPayingMonthCard = false;

private:
    bool showsCatalogue() const;
    void buildList();
    void onVipInfo(const Reply& reply);
    void onFinishPay(const Reply& reply);
    void onAwardOffered(const Reply& reply);

    bool isFinishPay = false;
    int lastSerial = 0;
};

}  // namespace game::pay
