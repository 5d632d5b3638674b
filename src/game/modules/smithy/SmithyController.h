// Checks the requests of the forge's panels, sends them to the server, and gives the results to the panels.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/smithy/SmithyModel.h"
#include "game/modules/smithy/SmithyView.h"

namespace game::smithy {

class SmithyThrough;

class SmithyController : public ControllerOf<SmithyModel, SmithyView> {
protected:
    void initialize() override;

private:
    SmithyThrough& strengthenPanel() const;
    void requestStrengthening(std::string_view service, Value requestData, bool isBreakthrough);
    void requestInheritance(Event& event);
    void showEquipment();
};

}  // namespace game::smithy
