// One goal of the army pay, with what it pays, and the button that claims that or leads to where it is met.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/records/provision/ArmyPayRow.h"

namespace game::provisions {

/// "claimPay" with the id bubbles up.
class ProvisionsItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    void onTap();

    Ref<CustomLabel> title, condition;
    Ref<List> rewards;
    Ref<CustomButton> claim, go;
};

/// Leads to where the goal is met, if the player may go there yet.
void goToGoal(const ArmyPayRow& row);

}  // namespace game::provisions
