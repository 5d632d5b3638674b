// What the points buy, and the ways to where they are earned.
#pragma once

#include "game/controls/EventPage.h"
#include "game/controls/items/NamedItemCell.h"

namespace game::buyone {

/// Raises "ChangeBuyone".
class BuyView : public EventPage {
public:
    /// Its hours are the same whatever the event says.
    void setSelectedData(Ref<ActivityListData>) override {}

protected:
    void initialize() override;
    void commitData() override;

private:
    void onExchange();

    Ref<CustomLabel> description, cost, points;
    Ref<NamedItemCell> item;
};

}  // namespace game::buyone
