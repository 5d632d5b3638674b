// The general, what he wears, and his bag. It is there from the first look at the city on.
//
// It hears "openRole", and until its window was first shown answers with "Piece" (all that the bag holds);
// and "offerCombining" {tid}: a button over the city leads to that stack of pieces.
//
// While the guide teaches it hears, with true or false: "setNewer": the armour of its lesson lies first in the
// bag; "MustChoose": the window of careers can't be closed.
// For the guide it raises "ChangeProfessionSucc", hears "RandomProgression" (the window of careers shows one by
// chance), and its parts have names: "btnChangeCareer", "btnShow", "roleChangeProfession", "roleItemCanvas"
// (raises "SelectedItem" and "SetUpEquip"), "listAllItem", "equipDetail" (raises "SetUpEquip") and "btnUse".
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
