// Loads the player's own invitation code, and raises "onOpenInviteResult" with it. Also sends the code that
// the player has entered.
#pragma once

#include "game/base/Model.h"

namespace game::invite {

class InviteModel : public Model {
public:
    void initialize() override;

private:
    void onPlayerCode(const Reply& reply);
    void onCodeEntered(const Reply& reply);
};

}  // namespace game::invite
