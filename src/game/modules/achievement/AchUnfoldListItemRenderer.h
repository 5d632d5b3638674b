// One row of the list of achievements. A folded row shows the name and the goal, or a question mark if the
// achievement is unknown. An unfolded row also shows how to reach the goal, the rewards, and a button to
// claim them.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/Create.h"
#include "game/records/achievement/AchieveInfoVO.h"

namespace game::achievement {

/// Raises "getAward" with the achievement when the player claims its rewards. The event bubbles.
class AchUnfoldListItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    /// Ignores taps on the rewards and on the claim button, so that they do not fold the row.
    void touchHandler(Event& event) override;

private:
    void addDetails();
    void showDetails(const AchieveInfoVO& achievement, const std::string& goalText);

    Ref<DisplayObject> background;
    Ref<Image> nameBar, medal, questionMark;
    Ref<CustomLabel> nameLabel, foldedGoal;
    Ref<Control> details, rewardPanel;
    Ref<CustomLabel> unfoldedGoal, instructions, titleHeading, titleLabel;
    Ref<List> rewards;
    Ref<CustomButton> btnClaim;
};

}  // namespace game::achievement
