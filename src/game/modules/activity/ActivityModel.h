// Exchanges gift codes for rewards. All other data of the page comes with the list of activities.
#pragma once

#include "game/controls/ActivityPage.h"

namespace game::activity {

class ActivityModel : public ActivityPageModel {
public:
    void initialize() override;

private:
    void onExchanged(const Reply& reply);
};

}  // namespace game::activity
