/*
 * Limits the copies of a card in a deck, rates cards, and turns a deck into text or statistics.
 * The functions share no changing state; they work from their arguments and the constants below.
 * powerOf() rates a single copy, and deckStatistics() takes the total power from its caller
 * instead of adding it up.
 */
#include "game/records/cardSet/DeckRules.h"

#include <algorithm>

namespace game {

namespace {

constexpr int PLAIN_SOLDIER = 1;
constexpr int EPIC_QUALITY = 4;

// How much a card adds to the power of a deck, by its quality from 1.
constexpr std::array soldierCardPoint{50, 80, 110, 150, 190, 240, 240};
// Must be as long as soldierCardPoint, whose size alone limits the index in powerOf().
constexpr std::array skillCardPoint{70, 90, 110, 140, 170, 210, 210};
constexpr int ELITE_PERCENT = 130, HERO_PERCENT = 180;

}  // namespace

int copyCount(const engine::Value& entry) {
    constexpr int MAX_COPIES = 9999;
    return std::clamp(entry["num"].toInt(), 0, MAX_COPIES);
}

int maxCopies(const CardData& card, DeckChange change) {
    if (!card.isSkill || change == DeckChange::OwnedCopiesChanged)
        return card.hero_type == PLAIN_SOLDIER ? 2 : 1;
    // A spell of quality 4 gets 1 copy on loading, but 2 when put in by hand.
    return change == DeckChange::Loading && card.lv >= EPIC_QUALITY ? 1 : 2;
}

int maxCopiesInDeathGame(const CardData& card) {
    return !card.isSkill && card.hero_type == PLAIN_SOLDIER ? 2 : 1;
}

bool suitsCareer(const CardData& card, int career) {
    return !card.isSkill || engine::Value(card.career).toInt() == career;
}

int powerOf(const CardItemData& card) {
    if (card.lv < 1 || card.lv > std::ssize(soldierCardPoint))
        return 0;
    if (card.isSkill)
        return skillCardPoint[card.lv - 1];
    const int percent = card.isHero() == CardItemData::IS_HERO   ? HERO_PERCENT
                        : card.isHero() == CardItemData::IS_ELIT ? ELITE_PERCENT
                                                                 : 100;
    // Multiplies first, because 130 / 100 alone would be 1: an elite of quality 3 gives 110 * 130
    // / 100 = 143.
    return soldierCardPoint[card.lv - 1] * percent / 100;
}

std::string deckText(const DeckCards& cards, int CardItemData::*idField) {
    std::string text;
    for (const auto& card : cards)
        text +=
            (text.empty() ? "" : "|") + std::to_string((*card).*idField) + "," + std::to_string(card->num);
    return text;
}

CardSetKitDetailData deckStatistics(const DeckCards& cards, int power) {
    CardSetKitDetailData detail{.cardKitPower = power};
    const int groupCount = static_cast<int>(detail.quality.size());
    for (const auto& card : cards) {
        detail.sumCards += card->num;
        // Quality 7 has no group here, but its copies still count in sumCards.
        if (card->lv >= 1 && card->lv <= groupCount)
            detail.quality[card->lv - 1] += card->num;
        // A wait of 8 rounds goes to index 5, the last group; a wait of 0 goes to none.
        if (card->round >= 1)
            detail.round[std::min(card->round, groupCount) - 1] += card->num;
    }
    return detail;
}

}  // namespace game
