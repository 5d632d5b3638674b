// The cards that players turn over after a victory, in a dungeon or on a floor of the tower.
//
//     dealCards(server, {.drops = {"1111001|i", "1000|S", "31|c"}, .hands = {{player.id, 1}}});
//
// Deal before the battle's end is pushed. What the free flips bring is his at once: the client lays it out for
// him if he does not.
#pragma once

#include "localserver/Server.h"

namespace localserver {

struct DrawPlan {
    struct Hand {
        /// A player, or one of Others.h.
        int person;
        int freeFlips;
    };
    /// As the table of dungeons writes them, with the code of any currency. Each row has the first six, or all
    /// several times.
    std::vector<std::string> drops;
    std::vector<Hand> hands = {};
    /// Only for showing.
    int extraSilver = 0;
};

void dealCards(Server& server, const DrawPlan& plan);
/// The value is the reply.
Value flipCard(Server& server, Player& player, const Value& request, bool isPaid);

}  // namespace localserver
