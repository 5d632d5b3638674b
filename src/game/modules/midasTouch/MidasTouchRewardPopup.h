// Shows the reward in one of the boxes beside the jar of wine, with a button to claim it.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "game/controls/windows/RecordPopup.h"
#include "game/records/midasTouch/MidasTouchData.h"

namespace game::midasTouch {

/// Shows {tier, flag}: a MidasTouchData and one of MidasTouchCmd::Flag. Raises "midasTouchCard" with
/// {gold_num} when the player claims the reward.
class MidasTouchRewardPopup : public RecordPopup {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> heading;
    Ref<BaseAwardItemRenderer> rewardCell;
    Ref<CustomButton> btnClaim;
};

}  // namespace game::midasTouch
