// The rules of a battle. Each test makes its own cards.
#include "localserver/battle/Fight.h"

#include <bit>

#include "game/ConnectedTest.h"
#include "game/manager/DataManager.h"
#include "game/records/battle/ActionStatus.h"
#include "game/records/common/ActiveSkillData.h"
#include "game/records/common/CardData.h"

using namespace localserver;
using game::DataManager;
using Act = game::ActionStatus;

namespace {

// These are the ids of the two generals, and beginFight() also uses them minus one as an index. In
// these tests, the left side has columns 1 to 3 and the right side 6 to 8. The rows are 0 to 2.
constexpr int LEFT = 1, RIGHT = 2;
/// A general with these values prevents the enemy's critical hits and blocks.
constexpr CombatStats NO_ENEMY_LUCK{.hit = 800, .toughness = 800};

// Describes a card and the square on which it is placed. The tests fill the fields by position, so
// a new field belongs at the end. A skill of 0 means none, and without a damage value the soldier
// only serves as a target.
struct Soldier {
    int owner, column, row;
    int skill = 0;
    int damage = 0;
    int hp = 100;
    // Becomes the career of the card. It matters for skills that count comrades of the same army.
    const char* army = "4";
    int secondSkill = 0;
};

/// Returns a soldier with an attack of 20, who hits enemies up to three columns away.
Soldier archer(int row, int skill = 0) {
    return {LEFT, 3, row, skill, 20};
}

// The base class starts a server, which loads the tables.
struct Rules : game::ConnectedTest {
    // Test cards are numbered upwards from here. The destructor removes exactly this range,
    // because the card table is shared by the whole process and would otherwise keep them for the
    // next tests.
    static constexpr int FIRST_TEST_CARD = 900000;

    ~Rules() override {
        for (int id = FIRST_TEST_CARD; id < nextId; ++id)
            DataManager::cardMap.erase(id);
    }

    // Each call registers a new card, even for equal soldiers. That lets valuesOf() tell the units
    // on the board apart by their card ids.
    int createCard(const Soldier& soldier) {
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

    /// Begins a fight and places these soldiers. `extraCard` is another card for the left general's deck, or
    /// 0.
    void beginFight(const std::vector<Soldier>& soldiers, CombatStats left = NO_ENEMY_LUCK,
                    CombatStats right = NO_ENEMY_LUCK, int extraCard = 0, const Bonus& rightBonus = {}) {
        Fighter sides[] = {{.id = LEFT, .name = "甲", .combatStats = left},
                           {.id = RIGHT, .name = "乙", .combatStats = right, .bonus = rightBonus}};
        // This list must stay parallel to the soldiers, since valuesOf() returns its values in the
        // same order. It is emptied because many tests begin several fights. The extra card isn't
        // added to it.
        cards.clear();
        for (const Soldier& soldier : soldiers)
            sides[soldier.owner - 1].deck.push_back(cards.emplace_back(createCard(soldier)));
        if (extraCard)
            sides[0].deck.push_back(extraCard);
        // Each fight gets a new seed, so repeated fights differ in their random results.
        fight.emplace(std::vector{sides[0]}, std::vector{sides[1]}, 3, randomSeed());
        for (std::size_t i = 0; i < soldiers.size(); ++i)
            playCard(soldiers[i].owner, cards[i], soldiers[i].column, soldiers[i].row);
    }

    // Begins five turns of the player's side, so that the card can be drawn, and then plays it. No
    // units act in these turns. Returns the steps for the client, or reports a failure with the
    // last reason for the refusal.
    Value playCard(int player, int card, int column, int row) {
        for (int turn = 0; turn < 5; ++turn)
            fight->beginTurn(fight->sideOf(player));
        std::string refusal = "not in the hand";
        // The hand is searched by card id, but a card is played by its tid, which stands for a
        // single copy. If the fight refuses one copy, the loop tries the next.
        for (const Value hand = fight->cardStatus(player, 1, 1)["ready_list"]; const Value& handCard : hand)
            if (handCard["id"].toInt() == card)
                if (Value elements = fight->playCard(player, handCard["tid"].toInt(), column, row, refusal);
                    !elements.isNone())
                    return elements;
        ADD_FAILURE() << card << ": " << refusal;
        return {};
    }

    /// Returns this field of all soldiers, in the order in which they were placed. It is 0 for dead soldiers.
    std::vector<int> valuesOf(const char* field) const {
        std::vector<int> values(cards.size());
        // Generals and cards outside the list are passed over. To watch another card, a test
        // replaces the contents of `cards`.
        for (const Value& element : fight->boardElements())
            if (const auto card = std::ranges::find(cards, element["ak_list"][0]["id"].toInt());
                card != cards.end())
                values[card - cards.begin()] = element["ak_list"][0][field].toInt();
        return values;
    }

    /// Returns how many percent of the attempts succeed.
    static double percentOf(const std::function<bool()>& attempt) {
        // With 1000 tries at a rate of 50 percent, the standard deviation is about 1.6 percentage
        // points. The tolerance of 5 that the callers use is therefore about three times as wide.
        constexpr int TRIES = 1000;
        int successes = 0;
        for (int i = 0; i < TRIES; ++i)
            successes += attempt();
        return 100.0 * successes / TRIES;
    }

    // Empty until a test begins a fight, because a fight can only be built with complete decks.
    // Each new fight replaces the one before.
    std::optional<Fight> fight;
    std::vector<int> cards;
    int nextId = FIRST_TEST_CARD;
    // Has the default seed, so each run of a test sees the same sequence of fights and a failure
    // can be repeated.
    std::mt19937 randomSeed;
};

}  // namespace

// newUnit() reports a skill whose id is too great.
TEST_F(Rules, TheUnitOfEveryCardCanUseItsSkills) {
    const FighterState owner{{}, LEFT};
    for (const auto& [id, card] : DataManager::cardMap)
        if (isUnitCard(id)) {
            // The skills of a unit are bits of one number. The count falls short if a skill has no
            // bit or if a card lists the same skill twice.
            EXPECT_EQ(std::popcount(owner.newUnit(id, 1, {1, 1}).skills), std::ssize(card->skills)) << id;
        }
}

// The spell is played on the general's square, because the general is always there.
TEST_F(Rules, TheRevivalSpellIsPlayedOnTheGeneral) {
    constexpr int COMMAND = 31;
    // The spell is first played by hand on the general's square and then by the computer, which
    // must find that square itself.
    for (const bool isAlone : {false, true}) {
        // The soldier has a single life point, so the enemy's first blow kills him.
        beginFight({{LEFT, 3, 1, COMMAND, 20, 1}, {RIGHT, 6, 1, 0, 50}}, NO_ENEMY_LUCK, NO_ENEMY_LUCK,
                   Card::RESURRECTION);
        fight->letUnitsAct(RIGHT);
        ASSERT_EQ(valuesOf("hp")[0], 0);
        if (isAlone)
            fight->playAutomatically(LEFT);
        else
            playCard(LEFT, Card::RESURRECTION, 0, 1);
        EXPECT_EQ(valuesOf("hp")[0], 1) << isAlone;
        // The attack of 20 grows by 15 percent to 23. A unit that came back without using its
        // skill would show 20.
        EXPECT_EQ(valuesOf("ak_demage")[0], 23) << "the revived unit uses its skill 号令 again";
    }
}

TEST_F(Rules, RevivalTakesTheFirstOfTwoEqualCardsFromTheGraveyard) {
    // The guard and the rider have the same values but different cards, so the graveyard shows
    // which of them was taken. The guard is in the deck twice.
    const int guard = createCard({LEFT, 3, 1, 0, 0, 1}), rider = createCard({LEFT, 3, 1, 0, 0, 1}),
              enemy = createCard({RIGHT, 6, 1, 0, 50});
    fight.emplace(
        std::vector{Fighter{.id = LEFT,
                            .name = "甲",
                            .deck = {guard, rider, guard, Card::RESURRECTION},
                            .combatStats = NO_ENEMY_LUCK}},
        std::vector{Fighter{.id = RIGHT, .name = "乙", .deck = {enemy}, .combatStats = NO_ENEMY_LUCK}}, 3,
        randomSeed());
    playCard(RIGHT, enemy, 6, 1);
    // Each soldier falls before the next one is placed, which frees the square for him. The
    // graveyard then holds guard, rider, guard.
    for (const int fallen : {guard, rider, guard}) {
        playCard(LEFT, fallen, 3, 1);
        fight->letUnitsAct(RIGHT);
    }
    playCard(LEFT, Card::RESURRECTION, 0, 1);
    std::vector<int> dead;
    for (const Value& card : fight->cardStatus(LEFT, 1, 1)["dead_list"])
        dead.push_back(card["id"].toInt());
    // The first guard has left the graveyard, the order of the others is unchanged, and the spell
    // itself has been added at the end.
    EXPECT_EQ(dead, (std::vector<int>{rider, guard, Card::RESURRECTION}));
}

TEST_F(Rules, OneSpellWeakensAWholeArmy) {
    beginFight({{RIGHT, 6, 0, 0, 50}, {RIGHT, 8, 2, 0, 50}}, NO_ENEMY_LUCK, NO_ENEMY_LUCK, Card::EMPTY_CITY);
    // The spell is played on the left half, while its targets stand in different rows and columns
    // of the right half. It must reach both of them.
    playCard(LEFT, Card::EMPTY_CITY, 2, 1);
    for (const int attack : valuesOf("ak_demage"))
        EXPECT_LT(attack, 50);
}

TEST_F(Rules, TalentsDecideWhoTakesABlow) {
    // The expected life is listed in the order of the soldiers. The archer's blow of 20 is only
    // divided: the shield bearer keeps 8 and gives 6 to each of two neighbours, or takes 10 of a
    // neighbour's 20. Chains add damage instead: the target loses 20 and the other chained unit
    // 10, so two archers who hit two chained units take 30 from each.
    const struct {
        const char* name;
        std::vector<Soldier> soldiers;
        std::vector<int> expectedLife;
    } cases[] = {{"a bodyguard protects the square diagonally behind him",
                  {archer(0, Skill::LONG_SHOT), {RIGHT, 7, 0}, {RIGHT, 6, 1, Skill::BODYGUARD}},
                  {100, 100, 80}},
                 {"a bodyguard doesn't protect a unit two rows away",
                  {archer(0, Skill::LONG_SHOT), {RIGHT, 7, 0}, {RIGHT, 6, 2, Skill::BODYGUARD}},
                  {100, 80, 100}},
                 {"a bodyguard doesn't protect a unit in front of him",
                  {archer(0), {RIGHT, 6, 0}, {RIGHT, 7, 0, Skill::BODYGUARD}},
                  {100, 80, 100}},
                 {"a taunting unit draws the blow from the next row",
                  {archer(0), {RIGHT, 6, 0}, {RIGHT, 6, 1, Skill::TAUNT}},
                  {100, 100, 80}},
                 {"a taunt has no effect two rows away",
                  {archer(0), {RIGHT, 6, 0}, {RIGHT, 6, 2, Skill::TAUNT}},
                  {100, 80, 100}},
                 {"a taunt has no effect if the archer can't reach the taunting unit",
                  {archer(0), {RIGHT, 6, 0}, {RIGHT, 7, 1, Skill::TAUNT}},
                  {100, 80, 100}},
                 {"the neighbours of a shield bearer take a part of his damage",
                  {archer(1), {RIGHT, 6, 1, Skill::SHIELD_WALL}, {RIGHT, 6, 0}, {RIGHT, 7, 1}},
                  {100, 92, 94, 94}},
                 {"a shield bearer takes a part of his neighbour's damage",
                  {archer(1), {RIGHT, 6, 1}, {RIGHT, 6, 0, Skill::SHIELD_WALL}, {RIGHT, 7, 1}},
                  {100, 90, 90, 100}},
                 {"a chained unit takes a part of another unit's damage",
                  {archer(0, Skill::CHAINS), {RIGHT, 6, 0}, {RIGHT, 8, 2}},
                  {100, 80, 90}},
                 {"the chains also work for the next archer's blow",
                  {archer(0, Skill::CHAINS), archer(2), {RIGHT, 6, 0}, {RIGHT, 6, 2}},
                  {100, 100, 70, 70}},
                 {"a bluff works only if the unit is alone",
                  {archer(0), {RIGHT, 6, 0, Skill::EMPTY_FORT}, {RIGHT, 8, 2}},
                  {100, 80, 100}}};
    // Each case is repeated with new seeds, because luck must not decide it. A bluff that wrongly
    // worked half of the time would pass all ten fights only once in 1024 runs.
    for (const auto& testCase : cases)
        for (int repeat = 0; repeat < 10; ++repeat) {
            beginFight(testCase.soldiers);
            fight->letUnitsAct(LEFT);
            ASSERT_EQ(valuesOf("hp"), testCase.expectedLife) << testCase.name;
        }
}

TEST_F(Rules, AnAmbushWorksOnceAndABluffInHalfOfTheCases) {
    beginFight({archer(0, Skill::AMBUSH), {RIGHT, 6, 0}});
    fight->letUnitsAct(LEFT);
    // The ambush doubles the first blow, so 100 falls to 60. The second blow takes the usual 20.
    EXPECT_EQ(valuesOf("hp")[1], 60);
    fight->letUnitsAct(LEFT);
    EXPECT_EQ(valuesOf("hp")[1], 40);

    // Each attempt needs a fresh fight with a single enemy, since a bluff works only for a unit
    // that is alone. It must both show its own action and leave the life at 100.
    EXPECT_NEAR(percentOf([&] {
                    beginFight({archer(0), {RIGHT, 6, 0, Skill::EMPTY_FORT}});
                    return fight->letUnitsAct(LEFT)[0]["ak_list"][0]["action"].toInt() == Act::AUTO_SKILL &&
                           valuesOf("hp")[1] == 100;
                }),
                50, 5);
}

TEST_F(Rules, TheChainSpellBindsTheUnitsThatItHitsForTwoRounds) {
    beginFight({archer(0), {RIGHT, 6, 0}, {RIGHT, 7, 1}, {RIGHT, 8, 2}}, NO_ENEMY_LUCK, NO_ENEMY_LUCK,
               Card::CHAIN_PLOT);
    playCard(LEFT, Card::CHAIN_PLOT, 6, 0);
    // The spell itself hurts the units it hits, so their life is calculated from the card's
    // damage. A change in the table then doesn't break the test.
    const int remainingLife = 100 - DataManager::getCardByID(Card::CHAIN_PLOT)->damage;
    fight->letUnitsAct(LEFT);
    // The spell binds the units at (6, 0) and (7, 1). The archer hits the first for 20, and 10 of
    // that passes to the second. The third wasn't hit by the spell and keeps its 100.
    EXPECT_EQ(valuesOf("hp"), (std::vector{100, remainingLife - 20, remainingLife - 10, 100}));
    // The right side acts twice, which uses up the two rounds. The archer's next blow then stays
    // with its target, and the life of the second unit doesn't change.
    fight->letUnitsAct(RIGHT);
    fight->letUnitsAct(RIGHT);
    fight->letUnitsAct(LEFT);
    EXPECT_EQ(valuesOf("hp")[2], remainingLife - 10);
}

// The blow also kills the soldier behind the target. The attacker becomes stronger for each of the two.
TEST_F(Rules, EachUnitThatABlowKillsMakesTheAttackerStronger) {
    constexpr int PIERCING = 15, DRAGONS_HEART = 34;
    Soldier killer = archer(0, DRAGONS_HEART);
    // The piercing skill carries a part of the blow to the unit behind. That unit has a single
    // life point, so the part is enough to kill it.
    killer.secondSkill = PIERCING;
    beginFight({killer, {RIGHT, 6, 0, 0, 0, 1}, {RIGHT, 7, 0, 0, 0, 1}});
    fight->letUnitsAct(LEFT);
    // The two kills together raise the attack from 20 to 24.
    EXPECT_EQ(valuesOf("ak_demage")[0], 24);
}

TEST_F(Rules, AUnitThatIsKilledByALastSkillUsesItsOwn) {
    constexpr int LAST_WORDS = 49;
    // The table of effects is shared by all fights, so a copy is kept and put back at the end. The
    // checks use EXPECT, which doesn't leave the test early, so that last line is reached even
    // after a failure.
    const auto originalEffects = skillEffects();
    skillEffects().push_back({.skill = LAST_WORDS,
                              .when = Effect::When::Dying,
                              .whom = Effect::Whom::OtherEnemies,
                              .damage = 100});
    beginFight({{LEFT, 3, 0, LAST_WORDS, 20, 1}, {RIGHT, 6, 0, LAST_WORDS, 20, 1}, {RIGHT, 8, 2}});
    fight->letUnitsAct(LEFT);
    // The left soldier kills the first enemy, whose last skill kills him in turn. His own last
    // skill then takes 20 from the enemy who is left. That soldier loses only 20, so each skill is
    // used once.
    EXPECT_EQ(valuesOf("hp"), (std::vector{0, 0, 80}));
    skillEffects() = originalEffects;
}

TEST_F(Rules, BrotherhoodDependsOnTheLivingComrades) {
    // Two comrades count for the first soldier: those of army \"1\" on his own side. The soldier
    // at (8, 1) has another army, and the one on the left is an enemy.
    beginFight({{RIGHT, 8, 2, Skill::BROTHERHOOD, 40, 100, "1"},
                {RIGHT, 6, 0, 0, 0, 5, "1"},
                {RIGHT, 7, 1, 0, 0, 100, "1"},
                {RIGHT, 8, 1},
                {LEFT, 3, 0, 0, 20, 100, "1"}});
    const auto attackAndLife = [&] { return std::pair{valuesOf("ak_demage")[0], valuesOf("hp")[0]}; };
    // Each living comrade adds 5 percent to attack and life. Two of them turn 40 and 100 into 44
    // and 110. The blow from the left kills the comrade with 5 life points, which leaves 42 and
    // 105, and the withdrawal of the other leaves 40 and 100.
    EXPECT_EQ(attackAndLife(), std::pair(44, 110));
    fight->letUnitsAct(LEFT);
    EXPECT_EQ(attackAndLife(), std::pair(42, 105));
    const Value elements = fight->withdrawUnit(RIGHT, 7, 1);
    EXPECT_EQ(attackAndLife(), std::pair(40, 100));
    EXPECT_EQ(elements[1]["ak_list"][0]["hp"].toInt(), 100) << "the client must receive the new life";
}

TEST_F(Rules, BrotherhoodAlsoRaisesTheBonusOfTheFighter) {
    beginFight({{RIGHT, 8, 2, Skill::BROTHERHOOD, 40, 100, "1"}, {RIGHT, 7, 1, 0, 0, 100, "1"}},
               NO_ENEMY_LUCK, NO_ENEMY_LUCK, 0, {.attack = 20, .life = 40});
    const auto attackAndLife = [&] { return std::pair{valuesOf("ak_demage")[0], valuesOf("hp")[0]}; };
    // The fighter's bonus raises the soldier to 60 and 140 before the 5 percent are added, which
    // gives 63 and 147. Percentages of the card's own values alone would give 62 and 145.
    EXPECT_EQ(attackAndLife(), std::pair(63, 147));
    fight->withdrawUnit(RIGHT, 7, 1);
    EXPECT_EQ(attackAndLife(), std::pair(60, 140));
}

// 号令 raises the attack by 15 percent, the war cry by 50 percent.
TEST_F(Rules, EffectsOfDifferentStrengthAddUpButEqualOnesCountOnce) {
    constexpr int COMMAND = 31;
    const Soldier commander{LEFT, 1, 0, COMMAND}, secondCommander{LEFT, 1, 1, COMMAND};
    // The enemy has 1000 life points, so that he survives all the blows of this test.
    beginFight({{LEFT, 3, 1, 0, 100}, commander, secondCommander, {RIGHT, 6, 1, 0, 0, 1000}}, NO_ENEMY_LUCK,
               NO_ENEMY_LUCK, Card::BATTLE_CRY);
    // Two commanders with the same skill raise 100 only to 115, not to 130.
    EXPECT_EQ(valuesOf("ak_demage")[0], 115);
    fight->letUnitsAct(LEFT);
    playCard(LEFT, Card::BATTLE_CRY, 3, 1);
    // The percentages are added, 15 + 50 = 65, and both refer to the card's value of 100.
    // Multiplying them would give more than 172.
    EXPECT_EQ(valuesOf("ak_demage")[0], 165);
    fight->letUnitsAct(LEFT);
    fight->letUnitsAct(LEFT);
    // The effect of 号令 has ended, while the war cry still lasts.
    EXPECT_EQ(valuesOf("ak_demage")[0], 150);
}

// The client shows the target's hit when the target has landed. So the other effects on it come in the next
// step.
TEST_F(Rules, AChargePushesTheTargetBackWhateverElseTheBlowDoes) {
    constexpr int BREAK_ARMOUR = 19, PIERCING = 15;
    // Each case names the second skill, the enemy's block points and the life that the target
    // keeps. A charge deals 30 instead of 20, so 70 remain. In the last case the blow is blocked
    // and deals half of that, 15. The attacker has no hit points here, because they would prevent
    // the block.
    for (const auto& [secondSkill, blockPoints, expectedLife] :
         {std::tuple{0, 0, 70}, {BREAK_ARMOUR, 0, 70}, {PIERCING, 0, 70}, {BREAK_ARMOUR, 800, 85}}) {
        SCOPED_TRACE(secondSkill);
        Soldier rider = archer(0, Skill::CHARGE);
        rider.secondSkill = secondSkill;
        beginFight({rider, {RIGHT, 6, 0}, {RIGHT, 8, 0}}, {.toughness = 800},
                   {.block = blockPoints, .toughness = 800});
        const Value steps = fight->letUnitsAct(LEFT);
        // The target is pushed from column 6 to column 7, between its old square and the soldier
        // in column 8.
        EXPECT_EQ(valuesOf("pos_x")[1], 7);
        EXPECT_EQ(valuesOf("hp")[1], expectedLife);
        // Only the piercing skill reaches the soldier behind, for 10. He is then the second entry
        // in the same step.
        EXPECT_EQ(valuesOf("hp")[2], secondSkill == PIERCING ? 90 : 100);
        EXPECT_EQ(steps[0]["df_list"][0]["action"].toInt(), Act::REPULSE);
        EXPECT_EQ(steps[0]["df_list"].size(), secondSkill == PIERCING ? 2 : 1);
        if (secondSkill == BREAK_ARMOUR) {
            EXPECT_EQ(steps[1]["df_list"][0]["action"].toInt(), Act::BUFF);
        }
    }
}

TEST_F(Rules, ArmourCountsAgainstEveryKindOfDamage) {
    const int damage = DataManager::getCardByID(Card::FIRE_ARROWS)->damage;
    // The middle value is the skill of the soldier in the next row, because a bulwark also
    // protects its neighbours. The last value is the percentage of the damage that gets through.
    for (const auto& [skill, neighbourSkill, expectedPercent] :
         {std::tuple{0, 0, 100}, {int{Skill::STEADFAST}, 0, 80}, {0, int{Skill::BULWARK}, 90}}) {
        beginFight({{RIGHT, 8, 0, skill, 0, 1000}, {RIGHT, 8, 1, neighbourSkill}}, NO_ENEMY_LUCK,
                   NO_ENEMY_LUCK, Card::FIRE_ARROWS);
        playCard(LEFT, Card::FIRE_ARROWS, 8, 0);
        const int lifeAfterSpell = valuesOf("hp")[0];
        // Adding 50 before the division rounds to the nearest whole number. A damage of 45 at 90
        // percent is 40.5 and becomes 41.
        EXPECT_EQ(lifeAfterSpell, 1000 - (damage * expectedPercent + 50) / 100);
        fight->letUnitsAct(RIGHT);
        // Burning costs 100 life points without armour, so the loss is equal to the percentage: 80
        // with the first skill, 90 with the neighbour's.
        EXPECT_EQ(valuesOf("hp")[0], lifeAfterSpell - expectedPercent) << "the unit burns";
    }
}

TEST_F(Rules, EncouragementAndCleansingHelpTheUnitsInFrontInTheSameTurn) {
    constexpr int ENCOURAGEMENT = 13, CLEANSING = 30;
    // The helper stands behind the archer, but his skill must count before the archer strikes. The
    // blow then deals 22 instead of 20.
    beginFight({archer(1), {LEFT, 2, 1, ENCOURAGEMENT}, {RIGHT, 6, 1}});
    fight->letUnitsAct(LEFT);
    EXPECT_EQ(valuesOf("hp")[2], 78);

    // The unit at (6, 1) is frozen and the one behind it can free it. If the cleansing came after
    // the attacks, the soldier on the left would keep his 100 life points.
    beginFight({{RIGHT, 6, 1, 0, 20}, {RIGHT, 8, 0, CLEANSING}, {LEFT, 3, 1}}, NO_ENEMY_LUCK, NO_ENEMY_LUCK,
               Card::FREEZING);
    playCard(LEFT, Card::FREEZING, 6, 1);
    fight->letUnitsAct(RIGHT);
    EXPECT_EQ(valuesOf("hp")[2], 80);
}

TEST_F(Rules, AWallRecoversAPartOfItsLife) {
    const int life = DataManager::getCardByID(Card::PALISADE)->hp;
    beginFight({{RIGHT, 6, 1, 0, 20}}, NO_ENEMY_LUCK, NO_ENEMY_LUCK, Card::PALISADE);
    playCard(LEFT, Card::PALISADE, 3, 1);
    // The wall is the extra card and not one of the soldiers, so it must be put into this list
    // before valuesOf() can find it.
    cards = {Card::PALISADE};
    fight->letUnitsAct(RIGHT);
    EXPECT_EQ(valuesOf("hp")[0], life - 20);
    fight->letUnitsAct(LEFT);
    // Of the 20 lost points, 4 come back when the wall's own side acts.
    EXPECT_EQ(valuesOf("hp")[0], life - 16);
}

TEST_F(Rules, CriticalHitsAndBlocksAreAsFrequentAsTheRoleScreenSays) {
    // Eight points change a rate by one percentage point: 400 points raise the critical rate from
    // 10 to 60, and 240 points of toughness lower that to 30. Skills add to the result, as the
    // rows with 160 critical points (10 + 20 + 20 = 50) and with THRUST (60 - 20 = 40) show.
    const struct {
        CombatStats own, enemy;
        int skill;
        const char* flag;
        double rate;
    } cases[] = {{{}, {}, 0, "cr_flag", 10},
                 {{.critical = 400}, {.block = 400}, 0, "cr_flag", 60},
                 {{.critical = 400}, {.toughness = 240}, 0, "cr_flag", 30},
                 {{.critical = 160}, {}, Skill::FIERCE, "cr_flag", 50},
                 {{.critical = 400}, {.block = 400}, 0, "bk_flag", 60},
                 {{.hit = 240}, {.block = 400}, 0, "bk_flag", 30},
                 {{}, {.block = 400}, Skill::THRUST, "bk_flag", 40},
                 {{}, {.block = 400}, Skill::SURE_SHOT, "bk_flag", 0}};
    for (const auto& testCase : cases) {
        // One fight serves for all the tries of a case, so the target needs enough life to survive
        // a thousand blows.
        beginFight({archer(0, testCase.skill), {RIGHT, 6, 0, 0, 0, 1000000}}, testCase.own, testCase.enemy);
        EXPECT_NEAR(
            percentOf([&] { return fight->letUnitsAct(LEFT)[0]["df_list"][0][testCase.flag].toBool(); }),
            testCase.rate, 5)
            << &testCase - cases;
    }
    // A critical spell deals double damage. Checking the life as well as the flag makes sure that
    // the client is shown what really happened.
    const int lifeAfterCritical = 100 - 2 * DataManager::getCardByID(Card::BREAKING_SLASH)->damage;
    EXPECT_NEAR(percentOf([&] {
                    // Unlike above, each try needs a new fight, because the deck holds only one
                    // copy of the spell.
                    beginFight({{RIGHT, 6, 0}}, {.spellCritical = 240}, NO_ENEMY_LUCK, Card::BREAKING_SLASH);
                    return playCard(LEFT, Card::BREAKING_SLASH, 6, 0)[0]["df_list"][0]["cr_flag"].toBool() &&
                           valuesOf("hp")[0] == lifeAfterCritical;
                }),
                30, 5);
}

TEST_F(Rules, ASpellHitsTheUnitsInItsFrame) {
    // This refers to the entry in the shared table, not to a copy. The test changes it in place
    // and must restore the area afterwards.
    game::ActiveSkillData& punch = *DataManager::getActiveSkillDataByID(Card::BREAKING_SLASH);
    const std::string originalArea = punch.area;
    // The first number of an area is its width in columns, the second its height in rows. Each
    // letter stands for one of the four soldiers in order, with x for a hit. The spell is aimed at
    // the second. \"10,1\" covers his whole row, \"1,3\" his whole column, and \"1,2\" leaves out
    // row 0, where the third soldier stands.
    for (const auto& [area, expectedHits] :
         {std::pair{"1,1", "-x--"}, {"10,1", "xx--"}, {"10,4", "xxxx"}, {"1,3", "-xx-"}, {"1,2", "-x--"}}) {
        punch.area = area;
        beginFight({{RIGHT, 6, 1}, {RIGHT, 7, 1}, {RIGHT, 7, 0}, {RIGHT, 8, 2}}, NO_ENEMY_LUCK, NO_ENEMY_LUCK,
                   Card::BREAKING_SLASH);
        playCard(LEFT, Card::BREAKING_SLASH, 7, 1);
        std::string hits;
        for (const int life : valuesOf("hp"))
            hits += life < 100 ? 'x' : '-';
        EXPECT_EQ(hits, expectedHits) << area;
    }
    punch.area = originalArea;
}

TEST_F(Rules, TheComputerPlacesASoldierWhereHeIsNeeded) {
    // Each case gives the soldiers on the board and the row that the computer must choose. In the
    // second, the soldier at (3, 0) already stops the nearest enemy, so the one in row 2 is next.
    const struct {
        const char* name;
        std::vector<Soldier> soldiers;
        int row;
    } cases[] = {{"in the row of the nearest enemy", {{RIGHT, 6, 0}, {RIGHT, 8, 2}}, 0},
                 {"in the row of the nearest enemy whom no soldier stops",
                  {{RIGHT, 6, 0}, {RIGHT, 8, 2}, {LEFT, 3, 0}},
                  2},
                 {"in the row with the fewest soldiers, if every enemy is stopped",
                  {{RIGHT, 6, 0}, {LEFT, 3, 0}, {LEFT, 2, 0}, {LEFT, 3, 1}, {LEFT, 2, 1}, {LEFT, 3, 2}},
                  2}};
    for (const auto& testCase : cases)
        for (int repeat = 0; repeat < 10; ++repeat) {
            // beginFight() puts this card into the deck but doesn't play it, so it is left for the
            // computer.
            const int reserve = createCard({LEFT, 0, 0});
            beginFight(testCase.soldiers, NO_ENEMY_LUCK, NO_ENEMY_LUCK, reserve);
            // Gives the side time to draw the reserve, just as playCard() does for the other
            // cards.
            for (int turn = 0; turn < 5; ++turn)
                fight->beginTurn(LEFT);
            cards = {reserve};
            fight->playAutomatically(LEFT);
            ASSERT_EQ(valuesOf("pos_y")[0], testCase.row) << testCase.name;
            // A soldier goes to the front column 3 if it is free. Only the last case has more than
            // three soldiers, and there the front square of row 2 is taken, so he stands behind it
            // in column 2.
            ASSERT_EQ(valuesOf("pos_x")[0], testCase.soldiers.size() > 3 ? 2 : 3) << testCase.name;
        }
}

// A turn that ends automatically waits for such cards.
TEST_F(Rules, ACardIsPlayableOnlyWhileItHasAFreeSquareOrATarget) {
    const int card = createCard({});
    Fighter general{.id = LEFT, .name = "甲", .deck = {card}};
    // Fills the nine squares of the left side, three rows in each of the columns 1 to 3. Square 5,
    // for example, is column 2, row 2.
    for (int square = 0; square < 9; ++square)
        general.startingSoldiers.push_back({card, 1 + square / 3, square % 3});
    fight.emplace(std::vector{general}, std::vector{Fighter{.id = RIGHT, .name = "乙"}}, 3, randomSeed());
    EXPECT_FALSE(fight->hasPlayableCard(LEFT));
    // One free square is enough to make the soldier's card playable again.
    fight->withdrawUnit(LEFT, 2, 1);
    EXPECT_TRUE(fight->hasPlayableCard(LEFT));

    // The card in question is now a spell. One soldier is on the board in either case, but only an
    // enemy is a target for it.
    for (const bool hasEnemy : {false, true}) {
        beginFight({{hasEnemy ? RIGHT : LEFT, hasEnemy ? 6 : 3, 0}}, NO_ENEMY_LUCK, NO_ENEMY_LUCK,
                   Card::BREAKING_SLASH);
        for (int turn = 0; turn < 5; ++turn)
            fight->beginTurn(LEFT);
        EXPECT_EQ(fight->hasPlayableCard(LEFT), hasEnemy);
    }
}

TEST_F(Rules, TheShovelRemovesOwnSoldiersAndThoseOfASimulatedPartner) {
    const int card = createCard({});
    const auto general = [&](int id) { return Fighter{.id = id, .name = "将军", .deck = {card}}; };
    // Three generals share the left side: the player himself, a real partner with the id 2 and a
    // simulated one with the id -1. The enemy is simulated as well, so a negative id alone must
    // not be enough.
    fight.emplace(std::vector{general(1), general(2), general(-1)}, std::vector{general(-2)}, 3, 1);
    // Each soldier gets a column of his own in row 0. Player 1 then tries to remove each of them
    // and may take only his own and that of his simulated partner.
    for (const auto& [owner, column, isTaken] :
         {std::tuple{1, 1, true}, {-1, 2, true}, {2, 3, false}, {-2, 6, false}}) {
        playCard(owner, card, column, 0);
        EXPECT_EQ(!fight->withdrawUnit(1, column, 0).isNone(), isTaken) << owner;
    }
    // The generals of the left side stand in column 0, one in each row, so row 2 belongs to the
    // third of them, whose soldier could be removed.
    EXPECT_TRUE(fight->withdrawUnit(1, 0, 2).isNone()) << "the shovel must not remove the partner's general";
}
