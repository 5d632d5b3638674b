// Shows a table with the rewards for top-ups of different sizes, and the reward that the player can claim.
#pragma once

#include "game/controls/ActivityPage.h"
#include "game/controls/AddImageLabel.h"
#include "game/controls/CustomButton.h"
#include "game/controls/Panel.h"

namespace game::awardCouple {

/// Raises "getPayReward" when the player claims the reward.
class AwardCoupleView : public ActivityPage {
public:
    /// Disables the claim button after the reward has been claimed. The rest of the page stays unchanged
    /// until the page loads its data again.
    void setBtn();

protected:
    void initialize() override;
    void commitData() override;

private:
    void createTable();
    void createClaimArea();

    Ref<CustomLabel> periodLabel;
    Ref<Panel> rewardPanel;
    Ref<AddImageLabel> rewardLabel;
    Ref<CustomButton> btnClaim;
    Ref<CustomLabel> messageLabel;
};

}  // namespace game::awardCouple
