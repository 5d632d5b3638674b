// The cards that players turn over after a victory in a dungeon or on a floor of the tower.
//
//     dealCards(server, {.drops = {"1111001|i", "1000|S", "31|c"}, .recipients = {{player.id, 1}}});
//
// Call dealCards() before the end of the battle is pushed. Players receive the rewards of their free flips at
// once. If a player does not turn over his cards, the client does it for him.
#pragma once

#include "localserver/Server.h"

namespace localserver {

/// The cards for the players after one victory.
struct CardDeal {
    /// A person who gets a row of cards, and the number of cards that he can turn over for free.
    struct Recipient {
        /// The id of a player or a simulated player.
        int person;
        int freeFlips;
    };
    /// The rewards on the cards, written as in the table of dungeons. Only the first six are used. If there
    /// are fewer than six, some come several times.
    std::vector<std::string> drops;
    std::vector<Recipient> recipients = {};
    /// If true, the free flips win the first rewards in `drops`, one after the other. Otherwise they win
    /// random ones.
    bool winsFirstDrops = false;
    /// Silver that the player has already received for fighting in a team. The client only shows it.
    int extraSilver = 0;
};

/// Deals a row of cards to each recipient. Players get the rewards of their free flips at once.
void dealCards(Server& server, const CardDeal& deal);
/// Turns over a card for the player. If `isPaid`, it costs gold.
void flipCard(Server& server, Player& player, const Value& request, bool isPaid);

}  // namespace localserver
