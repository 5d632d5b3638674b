// Exchanges gift codes. All else that the page shows comes with its event.
#pragma once

#include "game/controls/EventPage.h"

namespace game::activity {

class ActivityModel : public EventPageModel {
public:
    void initialize() override;

private:
    void onExchanged(const Reply& reply);
};

}  // namespace game::activity
