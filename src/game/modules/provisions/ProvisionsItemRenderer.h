// One task of the army pay, with its reward. Its button either claims the reward, or opens the feature in
// which the player can do the task.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/records/provision/ArmyPayRow.h"

namespace game::provisions {

/// Bubbles "claimPay" with the id of the task.
class ProvisionsItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    void onTap();

    Ref<CustomLabel> title, condition;
    Ref<List> rewards;
    Ref<CustomButton> btnClaim, btnGo;
};

/// Opens the feature in which the player can do this task, if it is already open for him.
void openTaskFeature(const ArmyPayRow& row);

}  // namespace game::provisions
