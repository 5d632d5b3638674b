// Opens the box for the player. While an unopened box waits, the city shows a button for it.
#pragma once

#include "game/base/Controller.h"

namespace game::boxConsume {

class BoxConsumeController : public Controller {
protected:
    void initialize() override;

private:
    void onBoxChanged();
    void updateCityButton();
};

}  // namespace game::boxConsume
