// Shows the locks over the alchemy's window: when a page raises "OpenLock", or the deck editor has asked.
#pragma once

#include "game/base/Controller.h"

namespace game::alchemy {

class LockController : public Controller {
protected:
    void initialize() override;

private:
    void open();
};

}  // namespace game::alchemy
