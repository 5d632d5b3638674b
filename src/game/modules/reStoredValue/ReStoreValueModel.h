// The fifteen days with their rewards, and the claim of one.
#pragma once

#include "game/controls/EventPage.h"

namespace game::reStoredValue {

class ReStoreValueModel : public EventPageModel {
public:
    void initialize() override;

private:
    void onClaimed(const Reply& reply);

    Value days;
};

}  // namespace game::reStoredValue
