/*
 * Checks the rules for a deck's cards on records made in memory, without a server or a screen. One
 * test sends a table of qualities and types through the power and the copy limits. The other gives
 * two cards an id, a number and a waiting time and compares the text and the counts that come out.
 */
#include <gtest/gtest.h>

#include "game/records/cardSet/DeckRules.h"

using namespace game;

namespace {

engine::Ref<CardItemData> createCard(int quality, int heroType, bool isSpell = false) {
    auto item = engine::make<CardItemData>();
    item->lv = quality;
    item->hero_type = heroType;
    item->isSkill = isSpell;
    return item;
}

}  // namespace

TEST(DeckRules, PowerAndNumberOfCopiesDependOnQualityAndType) {
    // The three limits differ for the two spells alone. Qualities 0 and 8 expect no power, but
    // still two copies.
    const struct {
        engine::Ref<CardItemData> card;
        int power, copiesByHand, copiesWhenLoading, copiesWhenReceived;
    } cases[] = {{createCard(1, 1), 50, 2, 2, 2},        {createCard(3, 2), 143, 1, 1, 1},
                 {createCard(5, 1003), 342, 1, 1, 1},    {createCard(1, 0, true), 70, 2, 2, 1},
                 {createCard(8, 1), 0, 2, 2, 2},         {createCard(0, 1), 0, 2, 2, 2},
                 {createCard(4, 1, true), 140, 2, 1, 2}, {createCard(7, 102), 432, 1, 1, 1}};
    for (const auto& testCase : cases) {
        SCOPED_TRACE(testCase.power);
        EXPECT_EQ(powerOf(*testCase.card), testCase.power);
        EXPECT_EQ(maxCopies(*testCase.card, DeckChange::ByHand), testCase.copiesByHand);
        EXPECT_EQ(maxCopies(*testCase.card, DeckChange::Loading), testCase.copiesWhenLoading);
        EXPECT_EQ(maxCopies(*testCase.card, DeckChange::OwnedCopiesChanged), testCase.copiesWhenReceived);
    }
}

TEST(DeckRules, ADeckIsSavedAsATextAndCountedByQualityAndWaitingTime) {
    const DeckCards deck{createCard(2, 1), createCard(7, 1)};
    deck[0]->fill({{"tid", 17}, {"num", 2}, {"round", 7}});
    deck[1]->fill({{"tid", 5}, {"num", 1}, {"round", 0}});
    EXPECT_EQ(deckText(deck), "17,2|5,1");
    EXPECT_EQ(deckText({}), "");
    const CardSetKitDetailData detail = deckStatistics(deck, 0);
    EXPECT_EQ(detail.sumCards, 3);
    // The card of quality 2 puts its two copies into slot 1. Quality 7 has no slot, so its copy
    // counts in the sum of 3 alone.
    EXPECT_EQ(detail.quality, (std::array{0, 2, 0, 0, 0, 0}));
    // A waiting time of 7 falls into the last slot, and a waiting time of 0 into none.
    EXPECT_EQ(detail.round, (std::array{0, 0, 0, 0, 0, 2}));
}
