// The grand prize and the event's end, beside the list of days.
#pragma once

#include "game/controls/EventPage.h"
#include "game/controls/cards/BaseCardItemRenderer.h"

namespace game::reStoredValue {

/// "getContinuousPay" with {day} bubbles up from its rows.
class ReStoreValueView : public EventPage {
protected:
    void initialize() override;
    void commitData() override;

private:
    int wantedRow() const;

    Ref<CustomLabel> end, remaining;
    Ref<TapCardItemRenderer> prize;
    const Ref<ListCollection> days = make<ListCollection>();
    Ref<List> list;
    /// To the row that he came for; from then on he turns himself.
    bool isTurned = false;
};

}  // namespace game::reStoredValue
