// The guild window: a list of all guilds, and for members the pages of their own guild with its members,
// techs, daily welfare and shop. The module is created when the city opens, and exists until the program
// ends.
//
// Other features raise these events on it:
// - "guildChanged" with true if the player is in a guild now, else false.
// - "GoToBuy" directly after they have opened the window, so that it shows the guild's shop.
// - "assentInviteRequest" with {family_id} if the player accepts an invitation.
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
