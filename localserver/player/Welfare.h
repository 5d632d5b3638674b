// What the welfare window offers a player, as his record tells it.
#pragma once

#include "localserver/player/Player.h"

namespace localserver {

enum class Welfare { Sharing, Fund };

/// 0 for nothing, 1 for news, of which a dot on the window's own button tells too.
void setWelfare(Player& player, Welfare offer, int state);

}  // namespace localserver
