// The pop-ups that the top-up window shows before and after a payment.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/vip/VipProgress.h"
#include "game/controls/windows/RecordPopup.h"
#include "kit/List.h"

namespace game::pay {

/// Opens after a payment. It shows how much the player has to top up for the next VIP level, and the rewards
/// for that level, or for his own level if it is the highest. Its data is a VipInfoData.
class PayGoOnWin : public RecordPopup {
public:
    PayGoOnWin() : RecordPopup(POPUP_TWO) { setIsHasCloseButton(false); }

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<VipProgress> progress;
    Ref<CustomLabel> caption;
    Ref<List> rewards;
};

/// Opens before the player's first payment, and suggests a pack with more gold. Its data is an array with the
/// chosen pack and the bigger one. Raises "Pay" with the pack that the player then chooses.
class PayMaxConfirmWin : public RecordPopup {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<AddImageLabel> tip;
    Ref<CustomButton> btnChosenPack, btnBiggerPack;
};

/// Asks the player whether he wants to claim the reward for a top-up. The reward is the gold of his largest
/// top-up during the activity, multiplied by the field `times` of the data. Raises "getPayReward" if he
/// agrees.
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
