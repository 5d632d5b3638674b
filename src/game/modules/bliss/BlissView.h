// The groups of shared rewards, and the rewards of the one that is chosen.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/SceneryClock.h"
#include "game/controls/TaskListItemRenderer.h"
#include "game/controls/windows/Window.h"
#include "game/records/bliss/BlissDataVo.h"
#include "kit/List.h"

namespace game::bliss {

/// Raises "getAward" with the fields of the claim.
class BlissView : public Window {
public:
    /// The chosen group stays chosen.
    void showGroups();

protected:
    void initialize() override;

private:
    void showGroup();
    void onClaim(const VipShareFreeListVO& entry);
    void blink(double seconds);

    Ref<List> groups, rewards;
    const Ref<ListCollection> rows = make<ListCollection>();
    Ref<Panel> notePlate;
    Ref<CustomLabel> time, description;
    Ref<Image> arrow;
    Ref<SceneryClock> clock;
    double blinking = 0;
    std::string shown;
};

class BlissBtnListItemRenderer : public TaskListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
};

}  // namespace game::bliss
