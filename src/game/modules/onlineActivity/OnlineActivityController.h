// Loads the race or its announcement when necessary, and connects these two parts of the window with the
// model.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/onlineActivity/OnlineActivityModel.h"
#include "game/modules/onlineActivity/OnlineActivityView.h"

namespace game::onlineActivity {

class OnlineActivityController : public ControllerOf<OnlineActivityModel, OnlineActivityView> {
protected:
    void initialize() override;

private:
    void onFlag(const Event& event);
    void openShop();
};

}  // namespace game::onlineActivity
