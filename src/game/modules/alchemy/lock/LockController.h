// Shows the pop-up for locking cards over the alchemy window: when a page raises "OpenLock", or when the
// player has tapped the lock button of the deck editor.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/alchemy/lock/LockModel.h"
#include "game/modules/alchemy/lock/LockView.h"

namespace game::alchemy {

class LockController : public ControllerOf<LockModel, LockView> {
protected:
    void initialize() override;

private:
    void open();
};

}  // namespace game::alchemy
