// The guild: its ranks, members, techs, daily welfare and shop. It is there from the first look at the city.
//
// Hears "guildChanged" with whether the player is in a guild now, "GoToBuy" (the window shows the guild's
// shop next) and "assentInviteRequest" with {family_id}.
#pragma once

#include "game/base/Module.h"

namespace game::corps {

class CorpsModule : public Module {
public:
    static constexpr const char* NAME = "corps";

    CorpsModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::corps
