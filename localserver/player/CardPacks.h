// Packs of cards: the chances of the qualities, and the random cards that a pack contains.
#pragma once

#include <array>
#include <vector>

#include "game/records/common/CardData.h"
#include "localserver/player/Player.h"

namespace localserver {

/// Returns whether a card is neither awakened nor a demon.
bool isOriginalForm(const game::CardData& card);

/// The chances of the qualities 1 to 6, in thousandths.
using Odds = std::array<int, 6>;

/// The odds of the shop's packs, before ensureHeroOrElite() replaces some cards by better ones. FESTIVAL and
/// HERO are the two packs that are sold during an activity. The card lottery uses some of these odds too.
struct PackOdds {
    static constexpr Odds SILVER{560, 320, 105, 15, 0, 0};
    static constexpr Odds GOLD{0, 380, 420, 165, 35, 0};
    static constexpr Odds FESTIVAL{200, 450, 290, 60, 0, 0};
    static constexpr Odds HERO{0, 400, 380, 180, 35, 5};
};

inline constexpr int GOLD_PACK_ID = 3;
/// Ten packs cost this many times the price of one.
inline constexpr int TEN_PACKS_PRICE_FACTOR = 9;

/// The cards that a pack can contain.
enum class CardPool {
    AllCards,
    /// Only units with an attack value. Every player can use them at once, whatever his career is.
    AttackingUnits,
};

/// Returns the ids of `count` random cards in their first grade. If none of them has at least the quality
/// `guaranteedQuality`, the last card gets that quality.
std::vector<int> randomCards(const Odds& odds, int count, int guaranteedQuality = 0,
                             CardPool pool = CardPool::AllCards);

/// The shop promises a hero or an elite in each pack. If a pack has none, replaces its last card by one whose
/// quality is at least as good. `cards` contains the cards of one pack after the other.
void ensureHeroOrElite(std::vector<int>& cards, std::size_t cardsPerPack);

/// Adds a point for the shop's slot machine for each pack that was opened. Call this wherever a player opens
/// packs that can contain orange cards.
void addSlotMachinePoints(Player& player, int packCount);

}  // namespace localserver
