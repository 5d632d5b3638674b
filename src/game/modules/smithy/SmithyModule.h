// The forge. Players strengthen their equipment here. Every tenth level needs a breakthrough. A strong piece
// can pass most of its strength on to another piece, and is then lost.
//
// Other features raise these events on it:
// - "showTab" with the index of the tab to open.
// - "setNewer" with true while the guide for new players teaches the forge. The armour for this lesson is
//   then the first in the list.
//
// The guide finds these parts by their names: "throughView", "smithyEquip" (raises "GuideSelectItem" and
// "GuideAddItem"), "lstEquips", "smithyThrough" (raises "strengthenRequest") and "button_strength". The
// module itself raises "strengthenEquipResult" after each try to strengthen a piece, and
// "strengthenEquipError" if the server has refused the request or has not answered.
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
