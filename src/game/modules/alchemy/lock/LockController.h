// Shows the pop-up for locking cards over the alchemy window: when a page raises "OpenLock", or when the
// player has tapped the lock button of the deck editor.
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
