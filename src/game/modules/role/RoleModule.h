// The window with the player's general, his equipment and his bag. The module is created when the city opens,
// and exists until the program ends.
//
// Other features raise these events on it:
// - "openRole" loads the bag. Until the window is shown for the first time, the module answers with "Piece"
//   and the content of the bag.
// - "offerCombining" with {tid} shows a button in front of the city. The button opens the bag with the pieces
//   of a card that can be combined.
//
// The guide for new players also uses this module:
// - It raises "setNewer" with true to put the armour for a lesson into the first slot of the bag, and
//   "MustChoose" with true to hide the close button of the window with the careers, unless the player already
//   has a career. False ends both.
// - It raises "RandomProgression" to show a random career, and receives "ChangeProfessionSucc" after a change
//   of career.
// - It finds these parts by their names: "btnChangeCareer", "btnShow", "roleChangeProfession",
//   "roleItemCanvas" (raises "SelectedItem" and "SetUpEquip"), "listAllItem", "equipDetail" (raises
//   "SetUpEquip") and "btnUse".
#pragma once

#include "game/base/Module.h"

namespace game::role {

class RoleModule : public Module {
public:
    static constexpr const char* NAME = "role";

    RoleModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::role
