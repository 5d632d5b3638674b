// The friends window, with the player's friends, the players who want to become friends, and suggestions. The
// module is created when the city opens, and exists until the program ends.
//
// Other features raise "friendShipAddRequest" with {user_name} on this module. It sends an offer of
// friendship to the player with this name, and shows the server's answer on the screen.
#pragma once

#include "game/base/Module.h"

namespace game::friendShip {

class FriendShipModule : public Module {
public:
    static constexpr const char* NAME = "friendShip";

    FriendShipModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::friendShip
