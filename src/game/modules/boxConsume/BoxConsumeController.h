// Sends the request that opens the box. While there is an unopened box, the city shows a button for it.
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
