// Loads the days of the activity with their rewards, and claims the reward of a day.
#pragma once

#include "game/controls/ActivityPage.h"

namespace game::reStoredValue {

class ReStoreValueModel : public ActivityPageModel {
public:
    void initialize() override;

private:
    void onClaimed(const Reply& reply);

    Value days;
};

}  // namespace game::reStoredValue
