// A row with one of the rewards for a common goal, and the button that claims it.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/records/bliss/BlissDataVo.h"

namespace game::bliss {

/// If the progress is above the goal, returns the goal in green. Otherwise returns the progress in red.
std::string reachedText(int reached, int needed);

/// Raises "claimEntry" with its VipShareFreeListVO when the player claims the reward. The event bubbles.
class BlissAwardListItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override { addParts(0); }
    void commitData() override;
    /// Creates the parts of the row. They begin at the y position `top`, so that a header fits above them.
    void addParts(double top);

private:
    Ref<List> rewards;
    Ref<CustomLabel> caption;
    Ref<CustomButton> btnClaim;
};

/// A reward with a header that shows how much of the common goal the players have reached.
class BlissOtherAwardListItemRenderer : public BlissAwardListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> progressLabel;
};

}  // namespace game::bliss
