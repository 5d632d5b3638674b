// Friends, those who want to be, and those who might. It is there from the first look at the city.
//
// Hears "friendShipAddRequest" with {user_name}: asks that player to be a friend, and tells how it went.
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
