// Loads the race or its announcement when necessary, and connects the two windows with the model.
#pragma once

#include "game/base/Controller.h"

namespace game::onlineActivity {

class OnlineActivityController : public Controller {
protected:
    void initialize() override;

private:
    void onFlag(const Event& event);
    void openShop();
};

}  // namespace game::onlineActivity
