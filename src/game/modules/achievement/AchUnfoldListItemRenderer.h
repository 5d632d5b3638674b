// One row of the list of achievements. A folded row shows the name and the goal, or a question mark if the
// achievement is unknown. An unfolded row also shows the rewards, a button that claims them, and how the
// player can reach the goal.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/Boxes.h"
#include "game/controls/Create.h"
#include "game/records/achievement/AchieveInfoVO.h"

namespace game::achievement {

/// Raises "getAward" with the achievement when the player claims its rewards. The event bubbles.
class AchUnfoldListItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    /// A tap folds or unfolds the row, but not if the player taps the rewards or the claim button.
    void touchHandler(Event& event) override;

private:
    void addDetails();
    void showDetails(const AchieveInfoVO& achievement, const std::string& goalText);

    Ref<DisplayObject> background;
    Ref<Image> nameBar, medal, questionMark;
    Ref<CustomLabel> nameLabel, foldedGoal;
    Ref<Control> details, rewardPanel;
    Ref<VBox> texts;
    Ref<CustomLabel> unfoldedGoal, instructions, titleHeading, titleLabel;
    Ref<List> rewards;
    Ref<CustomButton> btnClaim;
};

}  // namespace game::achievement
