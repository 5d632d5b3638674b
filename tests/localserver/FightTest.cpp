// The rules of a battle. Each test makes its own cards.
#include "localserver/battle/Fight.h"

#include "game/Connected.h"
#include "game/manager/DataManager.h"
#include "game/records/battle/ActionStatus.h"
#include "game/records/common/ActiveSkillData.h"
#include "game/records/common/CardData.h"

using namespace localserver;
using game::DataManager;
using Act = game::ActionStatus;

namespace {

constexpr int LEFT = 1, RIGHT = 2;
constexpr int PUNCH = 11001, CHAINING = 13031;
/// A general with these values prevents the enemy's critical hits and blocks.
constexpr Prowess STEADY{.hit = 800, .toughness = 800};

struct Soldier {
    int owner, column, row;
    int skill = 0;
    int damage = 0;
    int hp = 100;
    const char* army = "4";
    int secondSkill = 0;
};

/// Returns a soldier with an attack of 20, who hits enemies up to three columns away.
Soldier archer(int row, int skill = 0) {
    return {LEFT, 3, row, skill, 20};
}

// The base class starts a server, which loads the tables.
struct Rules : game::Connected {
    static constexpr int FIRST_MADE = 900000;

    ~Rules() override {
        for (int id = FIRST_MADE; id < nextId; ++id)
            DataManager::cardMap.erase(id);
    }

    int cardOf(const Soldier& soldier) {
        const auto card = DataManager::cardMap[nextId] = make<game::CardData>();
        card->id = nextId;
        card->hp = soldier.hp;
        card->damage = soldier.damage;
        card->career = soldier.army;
        for (const int skill : {soldier.skill, soldier.secondSkill})
            if (skill)
                card->skills.push_back(DataManager::getSkillByID(skill));
        return nextId++;
    }

    /// Begins a fight and places these soldiers. Each side can have four cards. One card of the left general
    /// can be a spell.
    void deploy(const std::vector<Soldier>& soldiers, Prowess left = STEADY, Prowess right = STEADY,
                int spell = 0) {
        Fighter sides[] = {{.id = LEFT, .name = "甲", .prowess = left},
                           {.id = RIGHT, .name = "乙", .prowess = right}};
        cards.clear();
        for (const Soldier& soldier : soldiers)
            sides[soldier.owner - 1].deck.push_back(cards.emplace_back(cardOf(soldier)));
        if (spell)
            sides[0].deck.push_back(spell);
        fight.emplace(std::vector{sides[0]}, std::vector{sides[1]}, 3, seeds());
        for (std::size_t i = 0; i < soldiers.size(); ++i)
            play(soldiers[i].owner, cards[i], soldiers[i].column, soldiers[i].row);
    }

    Value play(int player, int card, int column, int row) {
        for (int turn = 0; turn < 5; ++turn)
            fight->beginTurn(fight->sideOf(player));
        std::string refusal = "not in the hand";
        for (const Value hand = fight->status(player, 1, 1)["ready_list"]; const Value& held : hand)
            if (held["id"].toInt() == card)
                if (Value shown = fight->play(player, held["tid"].toInt(), column, row, refusal);
                    !shown.isNone())
                    return shown;
        ADD_FAILURE() << card << ": " << refusal;
        return {};
    }

    /// Returns this field of all soldiers, in the order in which they were placed. It is 0 for dead soldiers.
    std::vector<int> all(const char* field) const {
        std::vector<int> values(cards.size());
        for (const Value& element : fight->board())
            if (const auto card = std::ranges::find(cards, element["ak_list"][0]["id"].toInt());
                card != cards.end())
                values[card - cards.begin()] = element["ak_list"][0][field].toInt();
        return values;
    }

    /// Returns how many percent of the attempts succeed.
    static double percentOf(const std::function<bool()>& attempt) {
        constexpr int TRIES = 1000;
        int times = 0;
        for (int i = 0; i < TRIES; ++i)
            times += attempt();
        return 100.0 * times / TRIES;
    }

    std::optional<Fight> fight;
    std::vector<int> cards;
    int nextId = FIRST_MADE;
    std::mt19937 seeds;
};

}  // namespace

// The spell is played on the general's square, because the general is always there.
TEST_F(Rules, TheFallenAreCalledBackAtTheirGeneral) {
    constexpr int REVIVAL = 12051;
    for (const bool isAlone : {false, true}) {
        deploy({{LEFT, 3, 1, 0, 0, 1}, {RIGHT, 6, 1, 0, 50}}, STEADY, STEADY, REVIVAL);
        fight->act(RIGHT);
        ASSERT_EQ(all("hp")[0], 0);
        if (isAlone)
            fight->playAlone(LEFT);
        else
            play(LEFT, REVIVAL, 0, 1);
        EXPECT_EQ(all("hp")[0], 1) << isAlone;
    }
}

TEST_F(Rules, OfEqualSoldiersTheFirstLeavesTheGraveyardAsOnTheScreen) {
    constexpr int REVIVAL = 12051;
    const int guard = cardOf({LEFT, 3, 1, 0, 0, 1}), rider = cardOf({LEFT, 3, 1, 0, 0, 1}),
              enemy = cardOf({RIGHT, 6, 1, 0, 50});
    fight.emplace(std::vector{Fighter{
                      .id = LEFT, .name = "甲", .deck = {guard, rider, guard, REVIVAL}, .prowess = STEADY}},
                  std::vector{Fighter{.id = RIGHT, .name = "乙", .deck = {enemy}, .prowess = STEADY}}, 3,
                  seeds());
    play(RIGHT, enemy, 6, 1);
    for (const int fallen : {guard, rider, guard}) {
        play(LEFT, fallen, 3, 1);
        fight->act(RIGHT);
    }
    play(LEFT, REVIVAL, 0, 1);
    std::vector<int> dead;
    for (const Value& card : fight->status(LEFT, 1, 1)["dead_list"])
        dead.push_back(card["id"].toInt());
    EXPECT_EQ(dead, (std::vector{rider, guard, REVIVAL}));
}

TEST_F(Rules, OneSpellWeakensAWholeArmy) {
    constexpr int EMPTY_CITY = 13051;
    deploy({{RIGHT, 6, 0, 0, 50}, {RIGHT, 8, 2, 0, 50}}, STEADY, STEADY, EMPTY_CITY);
    play(LEFT, EMPTY_CITY, 2, 1);
    for (const int attack : all("ak_demage"))
        EXPECT_LT(attack, 50);
}

TEST_F(Rules, TalentsDecideWhoTakesABlow) {
    const struct {
        const char* name;
        std::vector<Soldier> soldiers;
        std::vector<int> life;
    } cases[] = {
        {"a guard covers the cell askew behind him",
         {archer(0, LONG_SHOT), {RIGHT, 7, 0}, {RIGHT, 6, 1, BODYGUARD}},
         {100, 100, 80}},
        {"but nobody two rows off",
         {archer(0, LONG_SHOT), {RIGHT, 7, 0}, {RIGHT, 6, 2, BODYGUARD}},
         {100, 80, 100}},
        {"nor who stands before him", {archer(0), {RIGHT, 6, 0}, {RIGHT, 7, 0, BODYGUARD}}, {100, 80, 100}},
        {"a taunt is heard in the next row",
         {archer(0), {RIGHT, 6, 0}, {RIGHT, 6, 1, TAUNT}},
         {100, 100, 80}},
        {"but not two rows off", {archer(0), {RIGHT, 6, 0}, {RIGHT, 6, 2, TAUNT}}, {100, 80, 100}},
        {"nor out of reach", {archer(0), {RIGHT, 6, 0}, {RIGHT, 7, 1, TAUNT}}, {100, 80, 100}},
        {"shields share his wound",
         {archer(1), {RIGHT, 6, 1, SHIELD_WALL}, {RIGHT, 6, 0}, {RIGHT, 7, 1}},
         {100, 92, 94, 94}},
        {"and he shares a neighbour's",
         {archer(1), {RIGHT, 6, 1}, {RIGHT, 6, 0, SHIELD_WALL}, {RIGHT, 7, 1}},
         {100, 90, 90, 100}},
        {"chains take a second one along", {archer(0, CHAINS), {RIGHT, 6, 0}, {RIGHT, 8, 2}}, {100, 80, 90}},
        {"and hold for the next archer",
         {archer(0, CHAINS), archer(2), {RIGHT, 6, 0}, {RIGHT, 6, 2}},
         {100, 100, 70, 70}},
        {"nobody bluffs in company", {archer(0), {RIGHT, 6, 0, EMPTY_FORT}, {RIGHT, 8, 2}}, {100, 80, 100}}};
    for (const auto& one : cases)
        for (int repeat = 0; repeat < 10; ++repeat) {
            deploy(one.soldiers);
            fight->act(LEFT);
            ASSERT_EQ(all("hp"), one.life) << one.name;
        }
}

TEST_F(Rules, AnAmbushWorksOnceAndABluffEveryOtherTime) {
    deploy({archer(0, AMBUSH), {RIGHT, 6, 0}});
    fight->act(LEFT);
    EXPECT_EQ(all("hp")[1], 60);
    fight->act(LEFT);
    EXPECT_EQ(all("hp")[1], 40);

    EXPECT_NEAR(percentOf([&] {
                    deploy({archer(0), {RIGHT, 6, 0, EMPTY_FORT}});
                    return fight->act(LEFT)[0]["ak_list"][0]["action"].toInt() == Act::AUTO_SKILL &&
                           all("hp")[1] == 100;
                }),
                50, 5);
}

TEST_F(Rules, TheSpellOfChainsBindsThoseItHitsForTwoRounds) {
    deploy({archer(0), {RIGHT, 6, 0}, {RIGHT, 7, 1}, {RIGHT, 8, 2}}, STEADY, STEADY, CHAINING);
    play(LEFT, CHAINING, 6, 0);
    const int left = 100 - DataManager::getCardByID(CHAINING)->damage;
    fight->act(LEFT);
    EXPECT_EQ(all("hp"), (std::vector{100, left - 20, left - 10, 100}));
    fight->act(RIGHT);
    fight->act(RIGHT);
    fight->act(LEFT);
    EXPECT_EQ(all("hp")[2], left - 10);
}

// This includes the soldier behind the target, because the blow goes through.
TEST_F(Rules, EveryoneWhomABlowFellsMakesTheKillerStronger) {
    constexpr int PIERCING = 15, DRAGONS_HEART = 34;
    Soldier killer = archer(0, DRAGONS_HEART);
    killer.secondSkill = PIERCING;
    deploy({killer, {RIGHT, 6, 0, 0, 0, 1}, {RIGHT, 7, 0, 0, 0, 1}});
    fight->act(LEFT);
    EXPECT_EQ(all("ak_demage")[0], 24);
}

TEST_F(Rules, SwornBrothersCountWhileTheyStand) {
    deploy({{RIGHT, 8, 2, BROTHERHOOD, 40, 100, "1"},
            {RIGHT, 6, 0, 0, 0, 5, "1"},
            {RIGHT, 7, 1, 0, 0, 100, "1"},
            {RIGHT, 8, 1},
            {LEFT, 3, 0, 0, 20, 100, "1"}});
    const auto brother = [&] { return std::pair{all("ak_demage")[0], all("hp")[0]}; };
    EXPECT_EQ(brother(), std::pair(44, 110));
    fight->act(LEFT);
    EXPECT_EQ(brother(), std::pair(42, 105));
    const Value shown = fight->withdraw(RIGHT, 7, 1);
    EXPECT_EQ(brother(), std::pair(40, 100));
    EXPECT_EQ(shown[1]["ak_list"][0]["hp"].toInt(), 100) << "the client is told";
}

TEST_F(Rules, BlowsAreCriticalAndBlockedAsOftenAsTheRoleScreenSays) {
    const struct {
        Prowess own, enemy;
        int skill;
        const char* flag;
        double rate;
    } cases[] = {{{}, {}, 0, "cr_flag", 10},
                 {{.critical = 400}, {.block = 400}, 0, "cr_flag", 60},
                 {{.critical = 400}, {.toughness = 240}, 0, "cr_flag", 30},
                 {{.critical = 160}, {}, FIERCE, "cr_flag", 50},
                 {{.critical = 400}, {.block = 400}, 0, "bk_flag", 60},
                 {{.hit = 240}, {.block = 400}, 0, "bk_flag", 30},
                 {{}, {.block = 400}, THRUST, "bk_flag", 40},
                 {{}, {.block = 400}, SURE_SHOT, "bk_flag", 0}};
    for (const auto& one : cases) {
        deploy({archer(0, one.skill), {RIGHT, 6, 0, 0, 0, 1000000}}, one.own, one.enemy);
        EXPECT_NEAR(percentOf([&] { return fight->act(LEFT)[0]["df_list"][0][one.flag].toBool(); }), one.rate,
                    5)
            << &one - cases;
    }
    const int doubled = 100 - 2 * DataManager::getCardByID(PUNCH)->damage;
    EXPECT_NEAR(percentOf([&] {
                    deploy({{RIGHT, 6, 0}}, {.spellCritical = 240}, STEADY, PUNCH);
                    return play(LEFT, PUNCH, 6, 0)[0]["df_list"][0]["cr_flag"].toBool() &&
                           all("hp")[0] == doubled;
                }),
                30, 5);
}

TEST_F(Rules, ASpellHitsWhatItsFrameShows) {
    game::ActiveSkillData& punch = *DataManager::getActiveSkillDataByID(PUNCH);
    const std::string shipped = punch.area;
    for (const auto& [area, hit] :
         {std::pair{"1,1", "-x--"}, {"10,1", "xx--"}, {"10,4", "xxxx"}, {"1,3", "-xx-"}, {"1,2", "-x--"}}) {
        punch.area = area;
        deploy({{RIGHT, 6, 1}, {RIGHT, 7, 1}, {RIGHT, 7, 0}, {RIGHT, 8, 2}}, STEADY, STEADY, PUNCH);
        play(LEFT, PUNCH, 7, 1);
        std::string hurt;
        for (const int life : all("hp"))
            hurt += life < 100 ? 'x' : '-';
        EXPECT_EQ(hurt, hit) << area;
    }
    punch.area = shipped;
}

TEST_F(Rules, TheComputerSendsHisSoldierWhereHeIsMissed) {
    const struct {
        const char* name;
        std::vector<Soldier> soldiers;
        int row;
    } cases[] = {{"in the way of the nearest enemy", {{RIGHT, 6, 0}, {RIGHT, 8, 2}}, 0},
                 {"who has nobody before him", {{RIGHT, 6, 0}, {RIGHT, 8, 2}, {LEFT, 3, 0}}, 2},
                 {"else where the fewest stand",
                  {{RIGHT, 6, 0}, {LEFT, 3, 0}, {LEFT, 2, 0}, {LEFT, 3, 1}, {LEFT, 2, 1}, {LEFT, 3, 2}},
                  2}};
    for (const auto& one : cases)
        for (int repeat = 0; repeat < 10; ++repeat) {
            const int reserve = cardOf({LEFT, 0, 0});
            deploy(one.soldiers, STEADY, STEADY, reserve);
            for (int turn = 0; turn < 5; ++turn)
                fight->beginTurn(LEFT);
            cards = {reserve};
            fight->playAlone(LEFT);
            ASSERT_EQ(all("pos_y")[0], one.row) << one.name;
            ASSERT_EQ(all("pos_x")[0], one.soldiers.size() > 3 ? 2 : 3) << one.name;
        }
}

TEST_F(Rules, TheShovelTakesOwnSoldiersAndThoseOfAComputerPartner) {
    const int card = cardOf({});
    const auto general = [&](int id) { return Fighter{.id = id, .name = "将军", .deck = {card}}; };
    fight.emplace(std::vector{general(1), general(2), general(-1)}, std::vector{general(-2)}, 3, 1);
    for (const auto& [owner, column, isTaken] :
         {std::tuple{1, 1, true}, {-1, 2, true}, {2, 3, false}, {-2, 6, false}}) {
        play(owner, card, column, 0);
        EXPECT_EQ(!fight->withdraw(1, column, 0).isNone(), isTaken) << owner;
    }
    EXPECT_TRUE(fight->withdraw(1, 0, 2).isNone()) << "the partner himself";
}
