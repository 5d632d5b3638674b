/*
 * Checks which cards a CardFilter accepts and in which order sortCards puts them. Both tests build
 * a few cards by hand that differ in just the fields of interest, then compare the ids of the
 * result as one string. The sort keys are read from the shared settings, so the second test writes
 * them before each sort and sets the numbers back to 0 afterwards.
 */
#include "game/controls/cards/CardFilter.h"

#include "game/manager/DataManager.h"
#include "game/manager/ResourceManager.h"
#include "game/records/common/SettingData.h"
#include "game/support/GameScreen.h"

using namespace game;

namespace {

Ref<CardItemData> card(int id, const char* career, int lv = 1, int round = 1, int grade = 1) {
    auto newCard = make<CardItemData>();
    newCard->id = id;
    newCard->career = career;
    // A career that begins with 5 marks a spell.
    newCard->isSkill = career[0] == '5';
    newCard->lv = lv;
    newCard->round = round;
    newCard->grade = grade;
    return newCard;
}

}  // namespace

TEST(CardFilter, OnlyCardsThatFitTheFilterAreAccepted) {
    // Cards 1 and 20001 differ only in their id, which alone makes the last one an experience
    // card.
    const std::vector<Ref<CardItemData>> cards{card(1, "1"),  card(2, "2", 3), card(3, "51"),
                                               card(4, "52"), card(5, "9"),    card(20001, "1")};
    using Kind = CardFilter::Kind;
    // Spells pass any normal career once they are included. Career 50 accepts all spells and 52
    // only its own, both without includesSpells. Quality is compared with lv.
    const std::pair<CardFilter, const char*> cases[] = {
        {{}, "1 2 "},
        {{.career = 0, .quality = 0, .kind = Kind::Normal, .includesSpells = true}, "1 2 3 4 "},
        {{.career = 1, .quality = 0, .kind = Kind::Normal, .includesSpells = true}, "1 3 4 "},
        {{.career = 50}, "3 4 "},
        {{.career = 52}, "4 "},
        {{.career = 0, .quality = 3}, "2 "},
        {{.career = 0, .quality = 0, .kind = Kind::Material}, "5 "},
        {{.career = 0, .quality = 0, .kind = Kind::Experience}, "20001 "},
    };
    for (const auto& [filter, expected] : cases) {
        std::string acceptedIds;
        for (const auto& cardData : cards)
            if (filter.accepts(*cardData))
                acceptedIds += std::to_string(cardData->id) + " ";
        EXPECT_EQ(acceptedIds, expected);
    }
}

TEST(CardFilter, CardsAreSortedByUpToThreeKeys) {
    // The settings store the second and the third sort key as texts. GameScreen loads these texts.
    const GameScreen screen;
    // The last three numbers are lv, round and grade.
    const std::vector<Ref<CardItemData>> cards{card(1, "1", 2, 3, 1), card(2, "1", 1, 3, 5),
                                               card(3, "1", 2, 3, 9), card(4, "1", 2, 1, 1),
                                               card(5, "1", 2, 3, 9)};
    SettingData& settings = *DataManager::settingData;
    const auto sorted = [&](int first, int second, int third) {
        settings.sortCard1 = first;
        settings.sortCard2 = second;
        settings.sortCard3 = third;
        settings.sortCardStr2 = ResourceManager::getLanguage("setting_" + std::to_string(second));
        settings.sortCardStr3 = ResourceManager::getLanguage("setting_" + std::to_string(third));
        auto sortedCards = cards;
        sortCards(sortedCards);
        std::string order;
        for (const auto& cardData : sortedCards)
            order += std::to_string(cardData->id);
        settings.sortCard1 = settings.sortCard2 = settings.sortCard3 = 0;
        return order;
    };
    // Without a first key the order stays as it was.
    EXPECT_EQ(sorted(0, 3, 5), "12345");
    EXPECT_EQ(sorted(2, 0, 5), "41235") << "without a second sort key, the third one must be ignored";
    // Key 1 puts high rounds first, so 4 comes last. Key 3 puts high lv first, so 2 follows 1, 3
    // and 5. Key 5 puts grade 9 before 1, and the equal cards 3 and 5 keep their order.
    EXPECT_EQ(sorted(1, 3, 5), "35124");
    // Key 6 turns the grade order round, so card 1 now precedes 3 and 5.
    EXPECT_EQ(sorted(1, 3, 6), "13524");
}
