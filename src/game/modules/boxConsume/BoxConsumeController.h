// Requests the box when the window opens, and sends the request that opens the box. The city shows a button
// as long as there is an unopened box.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/boxConsume/BoxConsumeModel.h"
#include "game/modules/boxConsume/BoxConsumeView.h"

namespace game::boxConsume {

class BoxConsumeController : public ControllerOf<BoxConsumeModel, BoxConsumeView> {
protected:
    void initialize() override;

private:
    void onBoxChanged();
    void onExpired();
    void updateCityButton();
};

}  // namespace game::boxConsume
