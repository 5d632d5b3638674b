// The window of the shared rewards, which players can claim when enough of them have reached a common goal.
// It shows the groups of rewards, and the rewards of the selected group.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/SceneryClock.h"
#include "game/controls/TaskListItemRenderer.h"
#include "game/controls/windows/Window.h"
#include "game/modules/bliss/BlissModel.h"
#include "game/records/bliss/BlissDataVo.h"
#include "kit/List.h"

namespace game::bliss {

/// Raises "getAward" when the player claims a reward. The data contains the fields of the request to the
/// server.
class BlissView : public ViewOf<BlissModel, Window> {
public:
    /// Shows the groups of the model. The selected group stays selected; if there is none, the first group is
    /// selected.
    void showGroups();

protected:
    void initialize() override;

private:
    void showSelectedGroup();
    void onClaim(const VipShareFreeListVO& entry);
    void animateArrow(double seconds);

    Ref<List> groups, rewards;
    const Ref<ListCollection> rewardEntries = make<ListCollection>();
    Ref<Panel> descriptionPanel;
    Ref<CustomLabel> periodLabel, description;
    Ref<Image> scrollArrow;
    Ref<SceneryClock> clock;
    double blinkSeconds = 0;
    std::string shownGroupKey;
};

/// One group in the list. A mark shows that a reward of this group can be claimed.
class BlissBtnListItemRenderer : public TaskListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
};

}  // namespace game::bliss
