// The first missions that a new player fights without the guide's help. He must win them with the cards that
// he has got in the guide.
#include <cstdlib>
#include <iostream>

#include "game/ConnectedTest.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/net/cmd/LoginCmd.h"
#include "game/net/cmd/RoleCmd.h"
#include "game/records/common/CardData.h"
#include "localserver/battle/AutomaticFight.h"
#include "localserver/battle/Board.h"
#include "localserver/campaign/Missions.h"
#include "localserver/campaign/NewPlayerGuide.h"
#include "localserver/player/CardPacks.h"
#include "localserver/player/Decks.h"
#include "localserver/player/Deeds.h"

using namespace localserver;
using game::DataManager;
using CardCmd = game::CardSetCmd;

namespace {

constexpr int SILVER_PACK = 1, GOLD_PACK = 3;
constexpr int WARRIOR = 51, STRATEGIST = 53;

/// The number of fights from which each percentage is calculated. With the environment variable TRIES=200,
/// the results are more exact, and the test prints them.
const int TRIES = std::getenv("TRIES") ? std::atoi(std::getenv("TRIES")) : 20;

struct FirstFights : game::ConnectedTest {
    FirstFights() { server->switches.areNewPlayersAdvanced = false; }

    Value sendRequestAs(Player& player, game::Command command,
                        std::initializer_list<std::pair<std::string_view, Value>> request = {}) {
        return (*server->on.find(command))(player, Value::object(request));
    }
    /// Returns a player who has won his first battle and chosen a career. Next, the guide sends him to the
    /// shop.
    Player& createPlayer(int career = WARRIOR) {
        const std::string account = "newcomer" + std::to_string(++playerCount);
        Player& player = *server->players.findOrCreate(account);
        sendRequestAs(player, game::LoginCmd::CREATE_CHARACTER, {{"userName", account}, {"sex_id", 1}});
        recordVictory(player, 162001);
        sendRequestAs(player, game::RoleCmd::CHANGE_CAREER, {{"career_id", career}});
        return player;
    }
    std::vector<int> openPack(Player& player, int pack) {
        std::vector<int> cards;
        for (const Value& card :
             sendRequestAs(player, CardCmd::TEAR_PACKAGE, {{"p_id", pack}, {"b_type", 1}})["cardStrInfoVO"])
            cards.push_back(card.toInt());
        return cards;
    }
    void fillDeck(Player& player) {
        sendRequestAs(player, CardCmd::AUTO_CHOOSE_CARD, {{"kid", deckInUse(player)["kid"]}});
    }

    int playerCount = 0;
};

int qualityOf(int card) {
    return DataManager::getCardByID(card)->lv;
}

/// Returns how many percent of the fights the player wins if the server plays for both sides.
int winPercentByServer(int mission, Player& player) {
    const Fighter own = fighterOf(player), enemy = enemyOf(*missionById(mission));
    int victories = 0;
    for (int seed = 1; seed <= TRIES; ++seed)
        victories += runAutomaticFight(own, enemy, static_cast<unsigned>(seed)) == 1;
    return victories * 100 / TRIES;
}

/// Plays like a person with one simple rule: he sends a soldier to the row of the nearest enemy whom no own
/// soldier stops. He places his other soldiers at random, and never uses spells.
void playByHand(Fight& fight, int player, std::mt19937& randomNumber) {
    const auto squareInDanger = [&] {
        int nearest = COLUMNS, row = -1;
        for (int checkedRow = 0; checkedRow < 3; ++checkedRow) {
            int enemyColumn = COLUMNS, ownColumn = COLUMNS;
            for (const Value& element : fight.boardElements())
                if (const Value unit = element["ak_list"][0]; unit["pos_y"].toInt() == checkedRow) {
                    const int column = unit["pos_x"].toInt();
                    if (column != 0 && column != COLUMNS - 1) {
                        int& first = unit["userid"].toInt() == player ? ownColumn : enemyColumn;
                        first = std::min(first, column);
                    }
                }
            if (enemyColumn < std::min(ownColumn, nearest)) {
                nearest = enemyColumn;
                row = checkedRow;
            }
        }
        return std::pair(row, std::min(3, nearest - 1));
    };
    for (const Value hand = fight.cardStatus(player, 1, 1)["ready_list"]; const Value& card : hand) {
        if (DataManager::getCardByID(card["id"].toInt())->isSkill || card["round"].toInt() > 0)
            continue;
        std::string refusal;
        if (const auto [row, column] = squareInDanger();
            row >= 0 && !fight.playCard(player, card["tid"].toInt(), column, row, refusal).isNone())
            continue;
        for (int attempt = 0; attempt < 9; ++attempt)
            if (!fight
                     .playCard(player, card["tid"].toInt(), 1 + static_cast<int>(randomNumber() % 3),
                               static_cast<int>(randomNumber() % 3), refusal)
                     .isNone())
                break;
    }
}

// Returns how many percent of the fights the player wins if playByHand() plays his cards.
int winPercentByHand(int mission, Player& player) {
    const Fighter own = fighterOf(player), enemy = enemyOf(*missionById(mission));
    int victories = 0;
    for (int seed = 1; seed <= TRIES; ++seed) {
        std::mt19937 randomNumber(static_cast<unsigned>(seed));
        Fight fight({own}, {enemy}, 3, randomNumber());
        for (int turn = 0; turn < 60 && !fight.winner(); ++turn) {
            const SideNumber side = 1 + turn % 2;
            fight.beginTurn(side);
            if (side == 1)
                playByHand(fight, own.id, randomNumber);
            else
                fight.playAutomatically(enemy.id);
            fight.letUnitsAct(side);
        }
        victories += (fight.winner() ? fight.winner() : fight.lessHurtSide()) == 1;
    }
    return victories * 100 / TRIES;
}

}  // namespace

// In the guide, the player puts the best card of his first pack into his deck. Whatever card this is, he must
// win the following missions, both on his own and if the server plays for him.
TEST_F(FirstFights, AreWonWithEachCardThatTheFirstPackCanContain) {
    std::set<int> possibleBestCards;
    for (int draw = 0; draw < 2000; ++draw)
        possibleBestCards.insert(
            std::ranges::max(randomCards(PackOdds::SILVER, 3, 3, CardPool::AttackingUnits), {}, qualityOf));
    EXPECT_GT(possibleBestCards.size(), 15u);
    int career = WARRIOR;
    for (const int card : possibleBestCards) {
        career = career < STRATEGIST ? career + 1 : WARRIOR;
        Player& player = createPlayer(career);
        player.addCard(card, 1);
        fillDeck(player);
        recordVictory(player, 162002);
        std::string results =
            DataManager::getCardByID(card)->name + ", career " + std::to_string(career) + ":";
        for (int mission = 162003; mission <= 162005; ++mission) {
            const int percentByServer = winPercentByServer(mission, player),
                      percentByHand = winPercentByHand(mission, player);
            results += " " + std::to_string(percentByServer) + "/" + std::to_string(percentByHand);
            EXPECT_GE(std::min(percentByServer, percentByHand), 90) << results;
            recordVictory(player, mission);
        }
        if (std::getenv("TRIES"))
            std::cout << results << "\n";
    }
}

TEST_F(FirstFights, TheFirstPackIsGivenOnceAndContainsAttackingUnits) {
    for (int i = 0; i < 50; ++i) {
        Player& player = createPlayer();
        const std::vector<int> cards = openPack(player, SILVER_PACK);
        ASSERT_EQ(cards.size(), 3u);
        EXPECT_GE(qualityOf(std::ranges::max(cards, {}, qualityOf)), 3);
        for (const int card : cards)
            EXPECT_GT(DataManager::getCardByID(card)->isSkill ? 0 : DataManager::getCardByID(card)->damage,
                      0);
        // If the reply was lost, the client opens the pack again. The player must get the same cards, and pay
        // nothing.
        const int owned = static_cast<int>(ownedCards(player).size()), silver = player.number("silver");
        EXPECT_EQ(openPack(player, SILVER_PACK), cards);
        EXPECT_EQ(static_cast<int>(ownedCards(player).size()), owned);
        EXPECT_EQ(player.number("silver"), silver);
        EXPECT_EQ(timesDone(player, Deed::OpenedPack), 1);
        // A gold pack is free once a day. The player has too little gold to buy a second one.
        EXPECT_EQ(openPack(player, GOLD_PACK).size(), 3u);
        EXPECT_EQ(openPack(player, GOLD_PACK).size(), 0u);
        recordCheckpoint(player, FIRST_PACK_OPENED);
        EXPECT_EQ(openPack(player, SILVER_PACK).size(), 3u);
        EXPECT_EQ(timesDone(player, Deed::OpenedPack), 3);
    }
}
