/*
 * Moves a fighter's cards between deck and hand and turns a card into a unit with its final
 * values. Cards are taken from the back of the deck, and both redeal() and beginTurn() do this
 * through takeCard(). The caller's lastTid is raised for each card taken, so the numbers stay
 * unique as long as the whole battle shares one counter.
 */
#include "localserver/battle/Fighter.h"

#include <algorithm>

#include "engine/core/Mistakes.h"
#include "engine/core/Value.h"
#include "game/manager/DataManager.h"
#include "game/records/common/CardData.h"
#include "localserver/battle/Luck.h"

namespace localserver {

using game::DataManager;

namespace {

constexpr std::size_t MAX_HAND_CARDS = 6;
constexpr std::size_t FIRST_HAND_CARDS = 4;

}  // namespace

void FighterState::redeal(Luck& luck, int& lastTid) {
    // Emptying the hand from its end puts the cards back in their former order. This matters when
    // the deck is not shuffled: the same cards then come again, but with new numbers.
    while (!hand.empty()) {
        fighter.deck.push_back(hand.back().id);
        hand.pop_back();
    }
    if (!fighter.isDeckOrdered)
        luck.shuffle(fighter.deck);
    while (hand.size() < FIRST_HAND_CARDS && !fighter.deck.empty())
        takeCard(lastTid);
}

void FighterState::takeCard(int& lastTid) {
    // The deck must not be empty; both callers check this first.
    const int card = fighter.deck.back();
    fighter.deck.pop_back();
    const auto cardData = DataManager::getCardByID(card);
    const bool isSwift = std::ranges::any_of(
        cardData->skills, [](const auto& skill) { return skill->id == std::to_string(Skill::SWIFT); });
    // A card with round 3 waits 2 turns, or 1 with SWIFT. The minimum keeps a SWIFT card with
    // round 1 at 0 instead of -1.
    hand.push_back({++lastTid, card, std::max(0, cardData->round - (isSwift ? 2 : 1))});
}

void FighterState::beginTurn(int& lastTid) {
    // Counting down comes before taking a card, so that the new card keeps its full waiting time
    // this turn.
    for (HandCard& card : hand)
        card.waitTurns = std::max(0, card.waitTurns - 1);
    if (hand.size() < MAX_HAND_CARDS && !fighter.deck.empty())
        takeCard(lastTid);
}

void FighterState::delayUnplayedCards() {
    // Half of the time is rounded up: round 3 gives 2 turns and round 1 gives 1. Cards that are
    // still waiting keep their count.
    for (HandCard& card : hand)
        if (card.waitTurns == 0)
            card.waitTurns = (DataManager::getCardByID(card.id)->round + 1) / 2;
}

// A card that is only material has no life. Without this minimum its unit would disappear at once.
int FighterState::lifeOfNewUnit(int card) const {
    return std::max(1, DataManager::getCardByID(card)->hp + fighter.bonus.life);
}

Unit FighterState::newUnit(int card, int tid, Square square) const {
    const auto cardData = DataManager::getCardByID(card);
    // Units that shoot or use magic reach further than units with blades.
    const int reach = cardData->damage_type == "1" ? 2 : 3;
    const int life = lifeOfNewUnit(card);
    const Bonus& bonus = fighter.bonus;
    const auto familyBonus = bonus.familyPercent.find(cardData->set_type);
    const int attackPercent =
        bonus.attackPercent + (familyBonus == bonus.familyPercent.end() ? 0 : familyBonus->second);
    // The percentages apply to the card's own damage only, and the fixed bonus comes on top:
    // damage 20 with 10 and 15 percent and a fixed 3 gives 20 + 5 + 3 = 28.
    const int attack = cardData->damage + percentOf(cardData->damage, attackPercent) + bonus.attack;
    Unit unit{tid, card, fighter.id, side, square.column, square.row, life, life, attack, reach, false};
    for (const auto& skill : cardData->skills)
        if (const int skillId = engine::Value(skill->id).toInt(); skillId > 0 && skillId < 64)
            unit.skills |= std::uint64_t{1} << skillId;
        else
            engine::reportMistake("The skill " + skill->id + " of the card " + std::to_string(card) +
                                  " has no effect: skills need an id from 1 to 63");
    return unit;
}

}  // namespace localserver
