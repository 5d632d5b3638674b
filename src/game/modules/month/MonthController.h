// Leads to the top-up without a card, and to the mailbox after a claim.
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
