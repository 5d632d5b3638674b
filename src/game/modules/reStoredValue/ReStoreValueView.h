// The page shows the main reward and the end of the activity, and beside them a list with the rewards of each
// day.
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

    Ref<CustomLabel> endTimeLabel, remainingDaysLabel;
    Ref<TapCardItemRenderer> mainReward;
    const Ref<ListCollection> days = make<ListCollection>();
    Ref<List> list;
    /// True after the list has scrolled to the row that rowToShow() returns. From then on, only the player
    /// scrolls, until the page is closed.
    bool hasScrolled = false;
};

}  // namespace game::reStoredValue
