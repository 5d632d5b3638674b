// The forge: equipment is strengthened, broken through at every tenth level, and passed on.
//
// Hears "showTab" with a tab's index; and "setNewer" with true or false: while the guide teaches forging, the
// armour of its lesson lies first in the grid.
//
// For the guide its parts have names: "throughView", "smithyEquip" (raises "GuideSelectItem" and
// "GuideAddItem"), "lstEquips", "smithyThrough" (raises "strengthenRequest") and "button_strength".
// It raises "strengthenEquipResult" after a stroke, and "strengthenEquipError" after one that failed.
#pragma once

#include "game/base/Module.h"

namespace game::smithy {

class SmithyModule : public Module {
public:
    static constexpr const char* NAME = "smithy";

    SmithyModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::smithy
