// The friends window, with the player's friends, the players who want to become friends, and suggestions. The
// module is created when the city opens, and exists until the program ends.
//
// Other features raise "friendShipAddRequest" with {user_name} on it, to send this player a request for
// friendship. The player then reads the server's answer.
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
