// Asks for the player's own code, which it raises as "onOpenInviteResult", and hands in another's.
#pragma once

#include "game/base/Model.h"

namespace game::invite {

class InviteModel : public Model {
public:
    void initialize() override;

private:
    void onDisplay(const Reply& reply);
    void onReward(const Reply& reply);
};

}  // namespace game::invite
