// Claims the daily gold, which the player then finds in his mailbox. If he has no month card, or can already
// buy the next one, opens the top-up window instead.
#pragma once

#include "game/base/Controller.h"

namespace game::month {

class MonthController : public Controller {
protected:
    void initialize() override;

private:
    void onClaim();
};

}  // namespace game::month
