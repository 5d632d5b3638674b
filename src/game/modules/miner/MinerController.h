// Looks into the purse before a hire, and shows what a dig has brought.
#pragma once

#include "game/controls/EventPage.h"

namespace game::miner {

class MinerController : public EventPageController {
protected:
    void initialize() override;

private:
    void onHire();
    void onCollected();
};

}  // namespace game::miner
