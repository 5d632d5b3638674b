// The page shows the main reward and the end of the activity, and beside them the list of the days.
#pragma once

#include "game/controls/ActivityPage.h"
#include "game/controls/cards/BaseCardItemRenderer.h"

namespace game::reStoredValue {

/// The rows of the list raise "getContinuousPay" with {day}, which bubbles up.
class ReStoreValueView : public ActivityPage {
protected:
    void initialize() override;
    void commitData() override;

private:
    int rowToShow() const;

    Ref<CustomLabel> endTime, remainingDays;
    Ref<TapCardItemRenderer> mainReward;
    const Ref<ListCollection> days = make<ListCollection>();
    Ref<List> list;
    /// True after the list has scrolled to the important row. From then on, only the player scrolls.
    bool hasScrolled = false;
};

}  // namespace game::reStoredValue
