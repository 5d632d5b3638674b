#include <gtest/gtest.h>

#include "game/records/cardSet/DeckRules.h"

using namespace game;

namespace {

engine::Ref<CardItemData> card(int quality, int heroType, bool isSpell = false) {
    auto made = engine::make<CardItemData>();
    made->lv = quality;
    made->hero_type = heroType;
    made->isSkill = isSpell;
    return made;
}

}  // namespace

TEST(DeckRules, PowerAndCopiesFollowQualityAndRank) {
    const struct {
        engine::Ref<CardItemData> card;
        int power, byHand, loading, fromStore;
    } cases[] = {{card(1, 1), 50, 2, 2, 2},        {card(3, 2), 143, 1, 1, 1},  {card(5, 1003), 342, 1, 1, 1},
                 {card(1, 0, true), 70, 2, 2, 1},  {card(8, 1), 0, 2, 2, 2},    {card(0, 1), 0, 2, 2, 2},
                 {card(4, 1, true), 140, 2, 1, 2}, {card(7, 102), 432, 1, 1, 1}};
    for (const auto& one : cases) {
        SCOPED_TRACE(one.power);
        EXPECT_EQ(powerOf(*one.card), one.power);
        EXPECT_EQ(copiesAllowed(*one.card, DeckChange::ByHand), one.byHand);
        EXPECT_EQ(copiesAllowed(*one.card, DeckChange::Loading), one.loading);
        EXPECT_EQ(copiesAllowed(*one.card, DeckChange::FromStore), one.fromStore);
    }
}

TEST(DeckRules, ADeckIsSavedByHoldingsAndCountedInSixSlots) {
    const DeckCards deck{card(2, 1), card(7, 1)};
    deck[0]->fill(engine::Value::object({{"tid", 17}, {"num", 2}, {"round", 7}}));
    deck[1]->fill(engine::Value::object({{"tid", 5}, {"num", 1}, {"round", 0}}));
    EXPECT_EQ(kitText(deck), "17,2|5,1");
    EXPECT_EQ(kitText({}), "");
    const CardSetKitDetailData detail = statisticsOf(deck, 0);
    EXPECT_EQ(detail.sumCards, 3);
    EXPECT_EQ(detail.quality, (std::array{0, 2, 0, 0, 0, 0}));
    EXPECT_EQ(detail.round, (std::array{0, 0, 0, 0, 0, 2}));
}
