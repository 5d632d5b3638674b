// What comes out of a pack of cards.
#pragma once

#include <array>
#include <vector>

#include "game/records/common/CardData.h"
#include "localserver/player/Player.h"

namespace localserver {

/// Angry cards and demons are made by their players. Nobody finds them, nor do computers play them.
bool isFound(const game::CardData& card);

/// In a thousand cards, how many there are of each quality, from 1 to 6.
using Odds = std::array<int, 6>;

struct PackOdds {
    static constexpr Odds SILVER{560, 320, 105, 15, 0, 0};
    static constexpr Odds GOLD{0, 380, 420, 165, 35, 0};
    static constexpr Odds FESTIVAL{200, 450, 290, 60, 0, 0};
    static constexpr Odds HERO{0, 400, 380, 180, 35, 5};
};

/// The best pack of the shop, of which ten cost as much as nine.
inline constexpr int BEST_PACK = 3, PAID_OF_TEN = 9;

enum class Draw {
    Anything,
    /// Soldiers with attack, whom everybody can use at once.
    Fighters,
};

/// Ids of cards in their first grade. If none is as good as `promised`, the last one is drawn again in that
/// quality.
std::vector<int> drawCards(const Odds& odds, int count, int promised = 0, Draw among = Draw::Anything);

/// The shop's slot machine takes them. Every pack that may hold a legend brings one, wherever it is opened.
void earnHeroPoints(Player& player, int packs);

}  // namespace localserver
