// Requests from the server which adventures are open and which have something new: when the menu opens, and
// when the city asks for it.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/adventure/AdventureModel.h"
#include "game/modules/adventure/AdventureView.h"

namespace game::adventure {

class AdventureController : public ControllerOf<AdventureModel, AdventureView> {
protected:
    void initialize() override;

private:
    void onFlags(const Event& event);
};

}  // namespace game::adventure
