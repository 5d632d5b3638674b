// Investments: money that the player pays to get more back later, for example for the growth fund. They do
// not count as spending, so activities that reward spending ignore them.
//
//     if (!invest(player, "gold", 50))
//         return refusalReply(notEnough("gold"));
#pragma once

#include "localserver/player/Player.h"

namespace localserver {

/// Returns false and takes nothing if the player has less than `amount`.
inline bool invest(Player& player, std::string_view currency, int amount) {
    if (amount < 0 || player.number(currency) < amount)
        return false;
    player.add(currency, -amount);
    return true;
}

}  // namespace localserver
