// One achievement: folded its target, unfolded also the way there and the rewards.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/Create.h"
#include "game/records/achievement/AchieveInfoVO.h"

namespace game::achievement {

/// "getAward" with the achievement bubbles up.
class AchUnfoldListItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    /// Who looks at the rewards or claims them does not want to fold the row.
    void touchHandler(Event& event) override;

private:
    void addDetails();
    void showDetails(const AchieveInfoVO& achievement, const std::string& target);

    Ref<DisplayObject> backdrop;
    Ref<Image> bar, medal, question;
    Ref<CustomLabel> name, shortTarget;
    Ref<Control> details, rewardPanel;
    Ref<CustomLabel> target, way, titleHeading, title;
    Ref<List> rewards;
    Ref<CustomButton> claim;
};

}  // namespace game::achievement
