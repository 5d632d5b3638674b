// What a gift holds, and the button to take it.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "game/controls/windows/RecordPopup.h"
#include "game/records/midasTouch/MidasTouchData.h"

namespace game::midasTouch {

/// Shows {tier, flag}. Raises "midasTouchCard" with {gold_num}.
class MidasTouchRewardPopup : public RecordPopup {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> heading;
    Ref<BaseAwardItemRenderer> gift;
    Ref<CustomButton> claim;
};

}  // namespace game::midasTouch
