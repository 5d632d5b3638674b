// Calculates a month of the game with the server's rules alone, without a client. That takes only seconds, so
// it helps to find good values for the tables.
//
//     DAYS=30 scripts/try Economy
//     ABLATE=1 scripts/try Economy       how often the player would win without upgrades or equipment
#include "engine/core/Chance.h"
#include "game/Connected.h"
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
#include "game/records/common/CardData.h"
#include "game/records/copy/CopyData.h"
#include "game/records/copy/DungeonRules.h"
#include "game/records/map/CampaignRules.h"
#include "game/sensible/Sensible.h"
#include "localserver/Calendar.h"
#include "localserver/battle/Unwatched.h"
#include "localserver/campaign/Stages.h"
#include "localserver/campaign/Tutorial.h"
#include "localserver/guilds/Guild.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Decks.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Gifts.h"
#include "localserver/rooms/Spoils.h"

using namespace localserver;
using namespace game;

namespace {

int setting(const char* name, int usual) {
    return std::getenv(name) ? std::atoi(std::getenv(name)) : usual;
}

class OnPaper : public Sensible {
public:
    OnPaper(Server& server, const std::string& account) : server(server) {
        server.switches.seasoned = false;
        server.switches.setTimeOfDay(COMES_AT);
        server.players.signIn(account);
        person = server.players.of(account);
    }

    void learn() override {
        ask(LoginCmd::DEST, LoginCmd::CREATE_CHARACTER, {{"userName", person->account}, {"sex_id", 1}});
        server.on.greet(*person);
        ask(game::RoleCmd::DEST, game::RoleCmd::CHANGE_CAREER, {{"career_id", 51}});
        person->spend("order", 2 * game::Stamina::A_FIGHT);
        winStage(*person, 162001);
        openPack(SILVER_PACK);
        reach(*person, FIRST_PACK_OPENED);
        fillDeck();
        winStage(*person, 162002);
        person->set("is_newer", 1);
        spend(10);
    }

protected:
    void signInAgain() override { server.on.greet(*person); }
    Server& world() override { return server; }
    Player& self() override { return *person; }

    bool fight(int stage) override {
        if (std::getenv("ABLATE") && !isBeaten(*person, stage))
            ablate(stage);
        payStamina(*person, game::Stamina::A_FIGHT);
        const bool wins = decideFight(fighterOf(*person), enemyOf(*stageOf(stage)));
        if (wins)
            winStage(*person, stage);
        return wins;
    }
    // The player and his partner each fight against half of the guards.
    bool visitDungeon(int dungeon) override {
        const game::CopyData& row = *DataManager::copyMap.at(dungeon);
        if (!decideFight(fighterOf(*person), computer(row.name, row.level)))
            return false;
        const int flips = game::freeFlipsAfter(runsToday(server, *person));
        rewardDungeon(server, *person, dungeon, true);
        for (int flip = 0; flip < flips; ++flip) {
            const game::Drop drop(row.rewards[engine::chance()() % row.rewards.size()]);
            const std::string type = drop.isCard()   ? "card"
                                     : drop.isItem() ? "item"
                                     : drop.isGold() ? "G"
                                                     : "S";
            give(*person, type, drop.isCard() || drop.isItem() ? 1 : drop.number(), drop.number());
        }
        return true;
    }
    bool openPack(int pack) override {
        return isDone(ask(CARDS, Cards::TEAR_PACKAGE, {{"p_id", pack}, {"b_type", 1}}));
    }
    void fillDeck() override { ask(CARDS, Cards::AUTO_CHOOSE_CARD, {{"kid", deckInUse(*person)["kid"]}}); }
    void wear(const Value& piece) override {
        ask(game::RoleCmd::DEST, game::RoleCmd::SET_UP_ITEM,
            {{"tid", piece["tid"]}, {"equip_type", piece["equip_type"]}});
    }
    void strengthen(const Value& piece) override {
        const int level = piece["intensifyLv"].toInt();
        const bool isAtLimit = level > 0 && level % 10 == 0;
        ask(game::SmithyCmd::DEST,
            isAtLimit ? game::SmithyCmd::SMITHY_BREAK_ITEM_LIMIT : game::SmithyCmd::SMITHY_START_STRENGTHEN,
            {{"eid", piece["tid"]}});
    }
    bool upgrade(int card) override { return isDone(ask(CARDS, Cards::CARD_EVOLUTION, {{"cid", card}})); }
    void dissolveSpares() override { ask(CARDS, Cards::FAST_DECOMPOSE, {{"type", 1}}); }
    void sweep(int stage, int count) override {
        ask(game::MapCmd::DEST, game::MapCmd::FAST_BATTLE, {{"hero_order_id", stage}, {"num", count}});
    }
    void collectSweep() override { ask(game::MapCmd::DEST, game::MapCmd::GET_FAST_BATTLE_REWARD); }
    bool eat() override { return ask(24, game::MealCareCmd::EAT_FOOD)["result"].toInt() == 1; }
    bool buyStamina() override {
        return ask(game::MapCmd::DEST, game::MapCmd::BUY_ORESERS)["result"].toInt() == 1;
    }

    // The visits would not change the main progress, which is what this test measures.
    bool runErrand() override { return false; }
    void claim() override {
        visitOtherHouses();
        for (bool isAny = true; std::exchange(isAny, false);)
            for (const Value& task : ask(TaskCmd::DEST, TaskCmd::OPEN_MAIN_TASK)["mainTaskVO"])
                isAny |= ask(TaskCmd::DEST, TaskCmd::GET_REWARD, {{"task_id", task["task_id"]}})["result"]
                             .toInt() == 1;
        for (int at = 5; at <= level(); at += 5)
            ask(LevelRewardCmd::DEST, LevelRewardCmd::LEVEL_AWARD_GIVE, {{"level", at}});
        for (const Value& goal : ask(ProvisionsCmd::DEST, ProvisionsCmd::GET_ARMY_PAY_LIST)["listvo"])
            ask(ProvisionsCmd::DEST, ProvisionsCmd::GET_ARMY_PAY_REWARD, {{"ptask_id", goal["ptask_id"]}});
        for (const Value& one : ask(AchievementCmd::DEST, AchievementCmd::GET_ACHIEVE_INFO))
            ask(AchievementCmd::DEST, AchievementCmd::GET_ACHIEVE_REWARD,
                {{"ach_id", one["ach_id"]}, {"ach_qua", one["ach_quality"]}});
    }
    void beginDay() override {
        for (int day = 1; day <= 30; ++day)
            for (const int calendar : {4, 6})
                ask(16, calendar, {{"day", day}});
        ask(LevyCmd::DEST, LevyCmd::COLLECTION);
        spend(3);
    }

private:
    using Cards = game::CardSetCmd;
    static constexpr int CARDS = Cards::DEST;

    Value ask(int dest, int cmd, std::initializer_list<std::pair<std::string_view, Value>> request = {}) {
        return (*server.on.find(dest, cmd))(*person, Value::object(request));
    }
    static bool isDone(const Value& answer) { return answer["actionResult"]["result"].toInt() == 1; }

    void visitOtherHouses() {
        constexpr std::tuple<int, Deed, int> HOUSES[] = {
            {2, Deed::ShookTree, 1},       {11, Deed::TurnedLotteryCard, 1}, {11, Deed::FoughtLadder, 1},
            {16, Deed::ClimbedTower, 5},   {16, Deed::BoughtFish, 1},        {18, Deed::DugUnderground, 1},
            {25, Deed::Divined, 1},        {30, Deed::ThrewDie, 1},          {32, Deed::SentCaravan, 1},
            {35, Deed::ClimbedSkyCity, 1}, {38, Deed::WonDeathGame, 1}};
        for (const auto& [from, deed, what] : HOUSES)
            if (level() >= from && timesDone(*person, deed) == 0) {
                person->did(deed, what);
                spend(3);
            }
        if (level() >= 20 && person->number("family_id") == 0)
            person->set("family_id", guilds(server).front().id());
    }

    static int share(const Fighter& fighter, int stage) {
        int won = 0;
        for (unsigned seed = 1; seed <= 20; ++seed)
            won += fightUnwatched(fighter, enemyOf(*stageOf(stage)), seed) == 1;
        return won * 5;
    }
    void ablate(int stage) {
        const Fighter whole = fighterOf(*person);
        Fighter plain = whole, bare = whole;
        for (int& card : plain.deck)
            card -= DataManager::getCardByID(card)->grade - 1;
        bare.hp = 60 + 5 * level();
        bare.prowess = Prowess::ofLevel(level());
        Fighter neither = bare;
        neither.deck = plain.deck;
        std::cout << "  stage " << stage - 162000 << ", level " << level() << ": wins " << share(whole, stage)
                  << "%, without upgrades " << share(plain, stage) << "%, without equipment "
                  << share(bare, stage) << "%, without either " << share(neither, stage) << "%\n";
    }

    Server& server;
    Ref<Player> person;
};

struct Economy : game::Connected {};

}  // namespace

// Chance has a great influence on each player, so the test checks the average of several players.
TEST_F(Economy, AnEveningOpensTheAlchemyAndAWeekAllHouses) {
    std::map<int, double> reached;
    constexpr int PEOPLE = 3;
    for (int person = 1; person <= PEOPLE; ++person) {
        engine::chance().seed(static_cast<unsigned>(setting("SEED", 1) * person));
        OnPaper player(*server, "account" + std::to_string(person));
        player.learn();
        player.write("tutorial");
        player.play(110);
        player.write("day 1");
        for (int day = 2; day <= setting("DAYS", 8); ++day) {
            player.rest();
            player.play(60);
            player.write("day " + std::to_string(day));
        }
        for (const auto& [level, minute] : player.milestones())
            reached[level] += 1.0 * minute / PEOPLE;
        EXPECT_GE(player.stagesWon(), 21);
    }
    for (const auto& [level, minute] : reached)
        std::cout << "level " << level << " after " << minute << " minutes\n";
    EXPECT_NEAR(reached[8], 26, 8);
    EXPECT_NEAR(reached[13], 68, 15);
    EXPECT_NEAR(reached[14], 83, 15);
    if (setting("DAYS", 8) >= 8) {
        EXPECT_NEAR(reached[43], 515, 60);
    }
}
