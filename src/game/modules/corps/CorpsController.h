// Sends a request to the server for each event that the pages and pop-ups of the guild raise on the view.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/corps/CorpsModel.h"
#include "game/modules/corps/CorpsView.h"

namespace game::corps {

class CorpsController : public ControllerOf<CorpsModel, CorpsView> {
protected:
    void initialize() override;

private:
    void listenToOtherFeatures();
    void onRefuse(Event& event);
};

}  // namespace game::corps
