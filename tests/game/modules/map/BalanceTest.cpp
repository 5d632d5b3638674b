// Simulated players fight the missions of the campaign. So a change of cards, rules or missions can't make a
// chapter much easier or harder without a failed test. A few fights for each mission are enough for this. If
// you balance missions, print how many fights of each are won:
//
//     FIGHTS=100 scripts/try Balance
#include <cstdlib>
#include <iostream>
#include <numeric>

#include "game/WholeGame.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/alchemy/MagicCardData.h"
#include "game/records/cardSchool/CardSchoolData.h"
#include "game/records/common/CardData.h"
#include "localserver/battle/AutomaticFight.h"
#include "localserver/battle/Fighters.h"
#include "localserver/campaign/Victories.h"

using namespace localserver;

namespace {

// Returns the default only if the variable is not set. FIGHTS has to be a positive number, since
// the callers divide by it, and an even one, since two of the tests play their fights in pairs.
int environmentNumber(const char* name, int defaultValue) {
    return std::getenv(name) ? std::atoi(std::getenv(name)) : defaultValue;
}

/// Returns how many fights of each mission are won, in percent.
std::vector<int> victoryShares(const Fighter& player, int chapter) {
    const int fights = environmentNumber("FIGHTS", 6);
    std::vector<int> shares;
    for (const auto& mission : game::DataManager::getChapterByID(160000 + chapter)) {
        int victories = 0;
        // Each fight gets a fixed number, so a repeated run plays the same fights. Mission 162003
        // uses 300 to 305 if there are six of them. Up to 100 fights, the numbers of two missions
        // in a chapter don't overlap. A result of 1 means that the first fighter has won.
        for (int fight = 0; fight < fights; ++fight)
            victories += runAutomaticFight(player, enemyOf(*mission), mission->id % 100 * 100 + fight) == 1;
        // The division rounds down: five victories in six fights give 83.
        shares.push_back(100 * victories / fights);
    }
    if (std::getenv("FIGHTS"))
        std::cout << player.name << ", chapter " << chapter << ": " << testing::PrintToString(shares) << '\n';
    return shares;
}

/// Returns the awakened form of this hero in the same grade.
int awakenedFormOf(int hero) {
    const auto card = game::DataManager::getCardByID(hero);
    // The two forms have no direct link in the data. They are matched by career, grade and name,
    // where the awakened form has the name of the hero with a prefix.
    for (const auto& [id, other] : game::DataManager::cardMap)
        if (other->sub_career == card->sub_career && other->grade == card->grade &&
            other->name == "怒·" + card->name)
            return id;
    return 0;
}

// Rounds down, as both operands are integers: 83, 100 and 66 give 83. The list must not be empty,
// because its size is the divisor.
int average(const std::vector<int>& shares) {
    return std::reduce(shares.begin(), shares.end()) / std::ssize(shares);
}

}  // namespace

TEST(Balance, TheFirstDeckWinsTheFirstChapterButNotTheThird) {
    WholeGame game;
    game.enter();
    // A new player's own deck and life are taken from the server, so a change of the first deck is
    // tested as well.
    Fighter beginner = fighterOf(*game.server().players.all().front());
    beginner.name = "beginner";
    // Cards that a player can have after two chapters, and the hero who can be recruited. Each of them is
    // upgraded once or twice.
    Fighter veteran = beginner;
    // Only the cards and the name differ from the beginner. So a better result of the veteran
    // comes from his twenty cards alone.
    veteran.deck = {atGrade(Card::SHU_SPEARMAN, 3),      atGrade(Card::SHU_SPEARMAN, 3),
                    atGrade(Card::CROSSBOWMAN, 3),       atGrade(Card::CROSSBOWMAN, 3),
                    atGrade(Card::WOODEN_OX, 3),         atGrade(Card::WOODEN_OX, 3),
                    atGrade(Card::WHITE_PLUME_GUARD, 3), atGrade(Card::WHITE_PLUME_GUARD, 3),
                    atGrade(Card::FLYING_SOLDIER, 3),    atGrade(Card::FLYING_SOLDIER, 3),
                    atGrade(Card::HARPIST, 3),           atGrade(Card::WEI_YAN, 3),
                    atGrade(Card::JIEFAN_SOLDIER, 3),    atGrade(Card::JIEFAN_SOLDIER, 3),
                    atGrade(Card::ASSAULT_FOOTMAN, 3),   atGrade(Card::BANDIT, 3),
                    atGrade(Card::XILIANG_RIDER, 2),     atGrade(Card::XILIANG_RIDER, 2),
                    atGrade(Card::RATTAN_SOLDIER, 3),    atGrade(Card::XU_SHENG, 3)};
    veteran.name = "veteran";

    const std::vector<int> first = victoryShares(beginner, 1), third = victoryShares(beginner, 3);
    // As the average is rounded down and no share can exceed 100, this demands a victory in every
    // single fight of the first three missions.
    EXPECT_EQ(average({first.begin(), first.begin() + 3}), 100);
    EXPECT_GE(average(first), 85);
    EXPECT_GE(average(victoryShares(beginner, 2)), 50);
    EXPECT_LE(average(third), 35);
    EXPECT_GE(average(victoryShares(veteran, 2)), 80);
    EXPECT_GE(average(victoryShares(veteran, 3)), 50);
}

// A demon costs a second copy of the hero and a purple card, and can't be turned back. So he has to be
// stronger than the awakened form.
TEST(Balance, ADemonWinsMoreOftenThanTheAwakenedForm) {
    WholeGame game;
    game.enter();
    // Both sides share these nine cards and the same life. Only the tenth card differs, the demon
    // on one side and the awakened hero on the other, so the result depends on it.
    const std::vector<int> comrades{79, 89, 99, 276, 286, 296, 493, 503, 513};
    const int fights = environmentNumber("FIGHTS", 10);
    int totalFights = 0, totalVictories = 0;
    for (const auto& [id, recipe] : game::DataManager::magicCardMap) {
        Fighter demon{.id = -1, .name = "demon", .hp = 200, .deck = comrades},
            awakened{.id = -2, .name = "angry", .hp = 200, .deck = comrades};
        demon.deck.push_back(recipe->become);
        awakened.deck.push_back(awakenedFormOf(id));
        int victories = 0;
        // Each number is used for two fights with exchanged sides, so an advantage of the side
        // that is named first cancels out. In the second fight the demon is the second fighter,
        // and his victory is therefore a 2. Ten fights use the numbers 0, 2, 4, 6 and 8.
        for (int fight = 0; fight < fights; fight += 2)
            victories += (runAutomaticFight(demon, awakened, fight) == 1) +
                         (runAutomaticFight(awakened, demon, fight) == 2);
        if (std::getenv("FIGHTS"))
            std::cout << game::DataManager::getCardByID(recipe->become)->name << ": "
                      << 100 * victories / fights << "%\n";
        totalFights += fights;
        totalVictories += victories;
    }
    // At least 45 recipes must have been tried. Otherwise the average below could look good
    // although much of the table is gone.
    EXPECT_GE(totalFights, 45 * fights);
    // The limit applies to all recipes together, so a single demon may do worse. With 450 fights,
    // 252 victories are just enough.
    EXPECT_GE(100 * totalVictories / totalFights, 56);
}

TEST(Balance, TheCardSchoolNamesCardsThatImproveADeck) {
    constexpr int DECK_SIZE = 20;
    struct {
        int series;
        std::vector<Card::Id> recommendedCards;
    } const recommendations[] = {{2, {Card::ZHOU_YU, Card::LU_XUN}},
                                 {3, {Card::HUA_TUO, Card::DA_QIAO}},
                                 {4, {Card::GAO_SHUN, Card::ZHANG_LIAO}}};
    WholeGame game;
    game.enter();
    const int fights = environmentNumber("FIGHTS", 10);
    for (const auto& [series, recommendedCards] : recommendations) {
        const auto& text = game::DataManager::cardSchoolMap.at(series)->cooperate;
        // Asks the server's handler for the cards of the series, as the card school would show
        // them, without opening a window.
        const Value list = (*game.server().on.find(game::CardSetCmd::GET_SER_LIST))(
            *game.server().players.all().front(), {{"ser_id", series}})["list"];
        Fighter usual{.id = -1, .name = "usual", .hp = 160},
            improved{.id = -2, .name = "improved", .hp = 160};
        // Adds the whole list again and again, so the deck keeps the proportions of the series and
        // may end up with more than 20 cards. If a list brings 8 cards, the deck grows to 24. The
        // loop ends only if the list holds at least one card.
        while (std::ssize(usual.deck) < DECK_SIZE)
            for (const Value& entry : list)
                usual.deck.insert(usual.deck.end(), entry["ser_num"].toInt(), entry["cid"].toInt());
        improved.deck = usual.deck;
        for (std::size_t i = 0; i < recommendedCards.size(); ++i) {
            // Replaces cards at the beginning of the deck and adds none, so both decks keep the
            // same size.
            improved.deck[i] = recommendedCards[i];
            // The text that the player reads must name these cards. Whoever changes the text or
            // the table above has to change the other too.
            EXPECT_NE(text.find(game::DataManager::getCardByID(recommendedCards[i])->name), text.npos)
                << text;
        }
        int victories = 0;
        for (int fight = 0; fight < fights; fight += 2)
            victories += (runAutomaticFight(improved, usual, fight) == 1) +
                         (runAutomaticFight(usual, improved, fight) == 2);
        // More than half of the fights must be won: with ten fights, six victories are enough and
        // five are not.
        EXPECT_GT(2 * victories, fights) << text;
    }
}

// The server's list of victories gives a key for each report. Each key for the last mission of a
// chapter must lead to a report with content, and the message names the key that doesn't.
TEST(Balance, TheLastMissionOfEachChapterHasAnExampleReport) {
    WholeGame game;
    game.enter();
    for (const auto& [id, missions] : game::DataManager::chapterMap)
        for (const Value& victory :
             recentVictories(game.server(), *game.server().players.all().front(), *missions.back()))
            EXPECT_FALSE(exampleReport(victory["report_key"].toText()).empty())
                << victory["report_key"].toText();
}
