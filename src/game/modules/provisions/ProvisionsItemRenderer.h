// One task of the army pay, with its reward. Its button either claims the reward, or opens the feature in
// which the player can do the task.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/records/provision/ArmyPayRow.h"

namespace game::provisions {

/// Raises "claimPay" with the id of the task when the player claims its reward. The event bubbles.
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

/// Opens the feature in which the player can do this task, and closes all other windows. If his level is too
/// low for the feature, he reads which level is needed.
void openTaskFeature(const ArmyPayRow& row);

}  // namespace game::provisions
