// What a player puts in to get more back. It is not spent, so whatever rewards spending doesn't count it.
//
//     if (!stake(player, "gold", 50))
//         return refused(tooLittle("gold"));
#pragma once

#include "localserver/player/Player.h"

namespace localserver {

/// False, and nothing is taken, when he has too little.
inline bool stake(Player& player, std::string_view currency, int amount) {
    if (amount < 0 || player.number(currency) < amount)
        return false;
    player.add(currency, -amount);
    return true;
}

}  // namespace localserver
