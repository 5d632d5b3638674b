// What the top-up shows before and after a payment.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/vip/VipProgress.h"
#include "game/controls/windows/RecordPopup.h"
#include "kit/List.h"

namespace game::pay {

/// After a payment: the way to the next VIP level, and its gifts. Shows a VipInfoData.
class PayGoOnWin : public RecordPopup {
public:
    PayGoOnWin() : RecordPopup(POPUP_TWO) { setIsHasCloseButton(false); }

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<VipProgress> progress;
    Ref<CustomLabel> line;
    Ref<List> gifts;
};

/// Before the first payment: shows [the tapped pack, a bigger one], and raises "Pay" with either.
class PayMaxConfirmWin : public RecordPopup {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<AddImageLabel> tip;
    Ref<CustomButton> nowPrice, maxPrice;
};

/// Offers a top-up back, {times} over. Raises "getPayReward".
class PayAwardPopup : public RecordPopup {
public:
    PayAwardPopup() { setIsHasCloseButton(false); }

protected:
    void initialize() override;
    void createImgBottom() override {}
    void commitData() override;

private:
    Ref<CustomLabel> question;
};

}  // namespace game::pay
