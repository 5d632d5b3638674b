// Investments: money that the player pays to get more back later, for example for the growth fund. They do
// not count as spending, so activities that reward spending ignore them.
//
//     invest(player, "gold", 50);
#pragma once

#include "localserver/Replies.h"
#include "localserver/player/Player.h"

namespace localserver {

/// Refuses the request if the player has less than `amount`.
inline void invest(Player& player, UserField currency, int amount) {
    refuseIf(amount < 0 || player.number(currency) < amount, notEnough(currency));
    player.add(currency, -amount);
}

}  // namespace localserver
