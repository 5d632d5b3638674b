// Calculates a month of the game with the server's rules alone, without a client. That takes only seconds, so
// it helps to find good values for the tables.
//
//     DAYS=30 scripts/try Economy
//     ABLATE=1 scripts/try Economy       how often the player would win without upgrades or equipment
#include <cstdlib>
#include <iostream>

#include "engine/core/RandomGenerator.h"
#include "game/ConnectedTest.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/AchievementCmd.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/net/cmd/LoginCmd.h"
#include "game/net/cmd/LoginRawardCmd.h"
#include "game/net/cmd/MapCmd.h"
#include "game/net/cmd/MealCareCmd.h"
#include "game/net/cmd/ProvisionsCmd.h"
#include "game/net/cmd/RoleCmd.h"
#include "game/net/cmd/SilverMinCmd.h"
#include "game/net/cmd/SmithyCmd.h"
#include "game/net/cmd/TaskCmd.h"
#include "game/records/alchemy/DecomposeRules.h"
#include "game/records/common/CardData.h"
#include "game/records/common/CardEvoGropressData.h"
#include "game/records/copy/CopyData.h"
#include "game/records/copy/DungeonRules.h"
#include "game/records/generated/CardsAndItems.h"
#include "game/records/map/CampaignRules.h"
#include "game/sensible/SensiblePlayer.h"
#include "localserver/Calendar.h"
#include "localserver/battle/AutomaticFight.h"
#include "localserver/campaign/Missions.h"
#include "localserver/campaign/NewPlayerGuide.h"
#include "localserver/guilds/Guild.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Decks.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Rewards.h"
#include "localserver/rooms/DungeonRewards.h"

using namespace localserver;
using namespace game;

namespace {

// A variable that is set but doesn't begin with a number gives 0 and not the default, because atoi
// reports no error. With DAYS=30 the result is 30, and without DAYS it is the value that the
// caller passes.
int setting(const char* name, int defaultValue) {
    return std::getenv(name) ? std::atoi(std::getenv(name)) : defaultValue;
}

// Carries out the actions of SensiblePlayer by calling the server's handlers and rules directly.
// No screen is involved, so time passes only where the code says so with passMinutes().
class RulesPlayer : public SensiblePlayer {
public:
    // Switches and clock belong to the server, not to the player. When several players share one
    // server, each new one therefore sets the time of day to ARRIVAL_MINUTE again.
    RulesPlayer(Server& server, const std::string& account) : server(server) {
        server.switches.areNewPlayersAdvanced = false;
        server.switches.setTimeOfDay(ARRIVAL_MINUTE);
        server.players.createToken(account);
        player = server.players.findOrCreate(account);
    }

    // The two victories of the guide are recorded without a fight, so fight() doesn't take their
    // stamina. That is why the stamina for two fights is spent here by hand. The pack is opened
    // before fillDeck(), so that its cards can go into the deck.
    void playGuide() override {
        sendRequest(LoginCmd::CREATE_CHARACTER, {{"userName", player->account}, {"sex_id", 1}});
        server.on.notifyEntered(*player);
        sendRequest(game::RoleCmd::CHANGE_CAREER, {{"career_id", 51}});
        player->spend("order", 2 * game::StaminaRules::PER_FIGHT);
        recordVictory(*player, 162001);
        openPack(SILVER_PACK);
        recordCheckpoint(*player, FIRST_PACK_OPENED);
        fillDeck();
        recordVictory(*player, 162002);
        player->set("is_newer", 1);
        passMinutes(10);
    }

protected:
    void signInAgain() override { server.on.notifyEntered(*player); }
    Server& gameServer() override { return server; }
    Player& serverPlayer() override { return *player; }

    // Stamina is paid before the fight, so a defeat costs it too. Only a victory is recorded.
    bool fight(int mission) override {
        // Only the presence of the variable counts, so ABLATE=0 prints the percentages too. They
        // appear just for missions that the player hasn't won yet.
        if (std::getenv("ABLATE") && !hasWonMission(*player, mission))
            printWinPercentages(mission);
        payStamina(*player, game::StaminaRules::PER_FIGHT);
        const bool wins = calculateFight(fighterOf(*player), enemyOf(*missionById(mission)));
        if (wins)
            recordVictory(*player, mission);
        return wins;
    }
    // The guardian has twice the usual life, but two players fight against him. So one fight of the player
    // against an enemy with the usual life is enough.
    bool visitDungeon(int dungeon) override {
        const game::CopyData& row = *DataManager::copyMap.at(dungeon);
        if (!calculateFight(fighterOf(*player), simulatedFighter(row.name, row.level)))
            return false;
        // Read before rewardDungeon(), so that nothing the reward changes in today's runs can
        // alter the number of flips.
        const int flips = game::freeFlipCount(runsToday(server, *player));
        rewardDungeon(server, *player, dungeon, true);
        for (int flip = 0; flip < flips; ++flip) {
            // Each flip draws from the whole row with equal chances, so the same reward can come
            // twice. The row needs at least one reward, because its size is the divisor.
            const game::DungeonReward reward(row.rewards[engine::randomGenerator()() % row.rewards.size()]);
            const std::string type = reward.isCard()   ? "card"
                                     : reward.isItem() ? "item"
                                     : reward.isGold() ? "G"
                                                       : "S";
            // For a card or an item, idOrAmount() is the id and the count is 1. For money it is
            // the amount: 500 gold becomes type "G" with the count 500, and the last argument is
            // then 500 as well.
            addReward(*player, type, reward.isCard() || reward.isItem() ? 1 : reward.idOrAmount(),
                      reward.idOrAmount());
        }
        return true;
    }
    bool openPack(int pack) override {
        return isDone(sendRequest(Cards::TEAR_PACKAGE, {{"p_id", pack}, {"b_type", 1}}));
    }
    void fillDeck() override { sendRequest(Cards::AUTO_CHOOSE_CARD, {{"kid", deckInUse(*player)["kid"]}}); }
    void wearPiece(const Value& piece) override {
        sendRequest(game::RoleCmd::SET_UP_ITEM, {{"tid", piece["tid"]}, {"equip_type", piece["equip_type"]}});
    }
    void strengthenPiece(const Value& piece) override {
        const int level = piece["intensifyLv"].toInt();
        // Levels 10, 20, 30 and so on need the request that breaks the limit, while level 21 is
        // strengthened as usual. Level 0 is excluded because 0 % 10 is 0 too.
        const bool isAtLimit = level > 0 && level % 10 == 0;
        sendRequest(
            isAtLimit ? game::SmithyCmd::SMITHY_BREAK_ITEM_LIMIT : game::SmithyCmd::SMITHY_START_STRENGTHEN,
            {{"eid", piece["tid"]}});
    }
    bool upgradeCard(int card) override {
        return isDone(sendRequest(Cards::CARD_EVOLUTION, {{"cid", card}}));
    }
    void decomposeSpareCards() override {
        for (const auto type : {game::FastDecomposeType::Common, game::FastDecomposeType::Rare})
            sendRequest(Cards::FAST_DECOMPOSE, {{"type", static_cast<int>(type)}});
    }
    // Only starts the fights. Their reward comes with a second request, which collectSweep()
    // sends.
    void sweep(int mission, int count) override {
        sendRequest(game::MapCmd::FAST_BATTLE, {{"hero_order_id", mission}, {"num", count}});
    }
    void collectSweep() override { sendRequest(game::MapCmd::GET_FAST_BATTLE_REWARD); }
    // Here the result lies directly in the answer, not inside "actionResult", so isDone() can't be
    // used.
    bool eatMeal() override { return sendRequest(game::MealCareCmd::EAT_FOOD)["result"].toInt() == 1; }
    bool buyStamina() override { return sendRequest(game::MapCmd::BUY_ORESERS)["result"].toInt() == 1; }

    // Visits no features. The visits would not change the main progress, which is what this test measures.
    bool visitNextFeature() override { return false; }
    // Uses the buildings first, so that their deeds can already count for the tasks, goals and
    // achievements claimed below.
    void claimRewards() override {
        useOtherBuildings();
        // Goes through the task list again until a whole round brings no reward, because a claimed
        // task can make room for another one. The exchange clears the flag at the start of each
        // round, and |= still sends every request after the first success.
        for (bool isAny = true; std::exchange(isAny, false);)
            for (const Value& task : sendRequest(TaskCmd::OPEN_MAIN_TASK)["mainTaskVO"])
                isAny |=
                    sendRequest(TaskCmd::GET_REWARD, {{"task_id", task["task_id"]}})["result"].toInt() == 1;
        // A player at level 17 asks for the packages of levels 5, 10 and 15. Each call asks for
        // all of them again and ignores the answers.
        for (int packageLevel = 5; packageLevel <= level(); packageLevel += 5)
            sendRequest(LevelRewardCmd::LEVEL_AWARD_GIVE, {{"level", packageLevel}});
        for (const Value& goal : sendRequest(ProvisionsCmd::GET_ARMY_PAY_LIST)["listvo"])
            sendRequest(ProvisionsCmd::GET_ARMY_PAY_REWARD, {{"ptask_id", goal["ptask_id"]}});
        for (const Value& achievement : sendRequest(AchievementCmd::GET_ACHIEVE_INFO))
            sendRequest(AchievementCmd::GET_ACHIEVE_REWARD,
                        {{"ach_id", achievement["ach_id"]}, {"ach_qua", achievement["ach_quality"]}});
    }
    // Asks for all 30 days with both commands instead of working out which day is due. The answers
    // are ignored, and all these claims together take three minutes.
    void claimDailyRewards() override {
        for (int day = 1; day <= 30; ++day)
            for (const game::Command claim :
                 {game::LoginRawardCmd::LOGIN_AWARD7DAY_GIVE, game::LoginRawardCmd::LOGIN_AWARD30DAY_GIVE})
                sendRequest(claim, {{"day", day}});
        sendRequest(LevyCmd::COLLECTION);
        passMinutes(3);
    }

private:
    using Cards = game::CardSetCmd;

    // Calls the handler in the same process and returns its answer at once. The command needs a
    // registered handler, because the result of find() is dereferenced without a test.
    Value sendRequest(Command command, std::initializer_list<std::pair<std::string_view, Value>> data = {}) {
        return (*server.on.find(command))(*player, Value::object(data));
    }
    static bool isDone(const Value& answer) { return answer["actionResult"]["result"].toInt() == 1; }

    // Records the deeds without playing the games behind them, and charges three minutes for each.
    // A player who reaches level 16 with none of them done gets five deeds, which take 15 minutes.
    void useOtherBuildings() {
        // Each row holds the level from which the building is used, the deed, and the parameter
        // recorded with it.
        constexpr std::tuple<int, Deed, int> BUILDINGS[] = {
            {2, Deed::ShookMoneyTree, 1},  {11, Deed::TurnedLotteryCard, 1}, {11, Deed::FoughtLadder, 1},
            {16, Deed::ClimbedTower, 5},   {16, Deed::BoughtFish, 1},        {18, Deed::DugUnderground, 1},
            {25, Deed::DrewDivination, 1}, {30, Deed::ThrewDie, 1},          {32, Deed::SentCaravan, 1},
            {35, Deed::ClimbedSkyCity, 1}, {38, Deed::WonDeathGameFight, 1}};
        // A deed that already counts for the player is skipped, so calling claimRewards() again
        // doesn't charge its time twice.
        for (const auto& [openLevel, deed, parameter] : BUILDINGS)
            if (level() >= openLevel && timesDone(*player, deed) == 0) {
                player->recordDeed(deed, parameter);
                passMinutes(3);
            }
        // Joins the first guild without a request to its leader. The server must have at least one
        // guild.
        if (level() >= 20 && player->number("family_id") == 0)
            player->set("family_id", guilds(server).front().id());
    }

    // Fights 20 times with the seeds 1 to 20, so each victory is worth 5 percent and 13 victories
    // give 65. The fixed seeds make the result repeatable and give all variants of a fighter the
    // same conditions.
    static int winPercentage(const Fighter& fighter, int mission) {
        int won = 0;
        for (unsigned seed = 1; seed <= 20; ++seed)
            won += runAutomaticFight(fighter, enemyOf(*missionById(mission)), seed) == 1;
        return won * 5;
    }
    void printWinPercentages(int mission) {
        const Fighter fullFighter = fighterOf(*player);
        Fighter withoutUpgrades = fullFighter, withoutEquipment = fullFighter;
        // The ids of a card's grades follow one another, so a card of grade 4 becomes its first
        // grade when 3 is subtracted from the id.
        for (int& card : withoutUpgrades.deck)
            card -= DataManager::getCardByID(card)->grade - 1;
        // Leaves only what the level gives: at level 20 the life is 60 + 5 * 20 = 160.
        withoutEquipment.hp = 60 + 5 * level();
        withoutEquipment.combatStats = CombatStats::ofLevel(level());
        Fighter withoutBoth = withoutEquipment;
        withoutBoth.deck = withoutUpgrades.deck;
        std::cout << "  mission " << mission - 162000 << ", level " << level() << ": wins "
                  << winPercentage(fullFighter, mission) << "%, without upgrades "
                  << winPercentage(withoutUpgrades, mission) << "%, without equipment "
                  << winPercentage(withoutEquipment, mission) << "%, without either "
                  << winPercentage(withoutBoth, mission) << "%\n";
    }

    Server& server;
    Ref<Player> player;
};

struct Economy : game::ConnectedTest {};

}  // namespace

// Each attempt adds a new card, upgrades it and dissolves the result. The value of the new cards
// is added to the starting experience, so the comparison shows only what the upgrades cost.
TEST_F(Economy, DecomposingGivesBackMostOfAnUpgradeButNeverMore) {
    using Cards = game::CardSetCmd;
    constexpr int CARD = Card::SHU_SPEARMAN, EXPERIENCE = 1'000'000, ATTEMPTS = 1000;
    const auto player = server->players.findOrCreate("alchemist");
    const auto send = [&](Command command, const Value& request) {
        const Value reply = (*server->on.find(command))(*player, request);
        EXPECT_EQ(reply["actionResult"]["result"].toInt(), 1);
        return reply;
    };
    const auto experience = [&] { return player->own("alchemy")["pool"].toInt(); };
    player->own("alchemy").set("pool", EXPERIENCE);
    // The cheapest way to upgrade: continue only if a critical upgrade has halved the next price.
    for (int attempt = 0; attempt < ATTEMPTS; ++attempt) {
        player->addCard(CARD, 1);
        // Looks like the answer to a critical upgrade, so the loop upgrades the new card at least
        // once. After that, the server's own flag decides.
        Value upgrade = {{"up_cid", CARD}, {"flag", 1}};
        while (upgrade["flag"].toInt() == 1)
            upgrade = send(Cards::CARD_EVOLUTION, {{"cid", upgrade["up_cid"]}});
        send(Cards::CARD_EXP_DISPEL, {{"card_str", upgrade["up_cid"].toText() + ",1"}});
    }
    const int gainFromNewCards = ATTEMPTS * DataManager::getCardEvoGropressByID(CARD)->add_exp;
    EXPECT_LT(experience(), EXPERIENCE + gainFromNewCards);
    // On average, an attempt may lose less than 20 experience, which is 20,000 for all 1000
    // attempts.
    EXPECT_GT(experience(), EXPERIENCE - ATTEMPTS * 20);
}

// Chance has a great influence on each player, so the test checks the average of several players.
TEST_F(Economy, OneEveningOpensTheAlchemyAndOneWeekAllBuildings) {
    // Adds a third of each player's minutes, so an average is right only for a level that all
    // three reach. If just two reach it, after 510 and 540 minutes, the sum is 350.
    std::map<int, double> reached;
    constexpr int PEOPLE = 3;
    for (int person = 1; person <= PEOPLE; ++person) {
        // Each person gets a different but repeatable course of chance. SEED=1 gives the seeds 1,
        // 2 and 3, and SEED=2 gives 2, 4 and 6.
        engine::randomGenerator().seed(static_cast<unsigned>(setting("SEED", 1) * person));
        RulesPlayer player(*server, "account" + std::to_string(person));
        player.playGuide();
        player.printProgress("tutorial");
        player.play(110);
        player.printProgress("day 1");
        for (int day = 2; day <= setting("DAYS", 8); ++day) {
            player.continueNextEvening();
            player.play(60);
            player.printProgress("day " + std::to_string(day));
        }
        for (const auto& [level, minute] : player.milestones())
            reached[level] += 1.0 * minute / PEOPLE;
        EXPECT_GE(player.missionsWon(), 21);
    }
    for (const auto& [level, minute] : reached)
        std::cout << "level " << level << " after " << minute << " minutes\n";
    // A level that nobody reached is missing from the map. The brackets then add it with 0
    // minutes, so the check fails as it should.
    EXPECT_NEAR(reached[8], 26, 8);
    EXPECT_NEAR(reached[13], 68, 15);
    EXPECT_NEAR(reached[14], 83, 15);
    // By default the evenings add up to 110 + 7 * 60 = 530 minutes, so level 43 is expected during
    // the last one. A shorter run leaves this check out.
    if (setting("DAYS", 8) >= 8) {
        EXPECT_NEAR(reached[43], 515, 60);
    }
}
