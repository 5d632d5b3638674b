#include "localserver/campaign/NewPlayerGuide.h"

#include "game/records/card/FirstSpell.h"
#include "localserver/player/SavedData.h"

namespace localserver {

namespace {

constexpr int FIRST_CHECKPOINT = 10001, GUIDE_FINISHED = 10030, LAST_CHECKPOINT = 10038;
constexpr int FIRST_MISSION = 162001, SECOND_MISSION = 162002;

// The steps at which the guide continues when the player starts the game again. The first number is the
// checkpoint that he must have reached, the second is the step.
constexpr std::pair<int, int> RESUME_STEPS[] = {{10001, 10000}, {10008, 11000}, {10010, 12000},
                                                {10013, 13000}, {10018, 14000}, {10023, 15000},
                                                {10026, 16000}, {10029, 16006}};
constexpr int FIRST_STEP = 9000;
constexpr int FIRST_BATTLE_WON = 10008, SECOND_BATTLE_WON = 10023;

constexpr int HEALER_CAREER = 52;
constexpr int FIRST_BATTLE_TURNS = 14, SECOND_BATTLE_TURNS = 8;

/// Returns a function for BattlePlan::onCardPlayed. It ends the player's turns for him, because the guide has
/// not explained yet how to do it. `cardsPerTurn` contains the number of cards that he plays in each turn.
/// After these turns, the server plays for him.
auto endTurnsAfterCards(std::vector<int> cardsPerTurn) {
    return [cardsLeft = std::move(cardsPerTurn)](Battle& battle, Player& player) mutable {
        if (cardsLeft.empty() || --cardsLeft.front() > 0)
            return;
        cardsLeft.erase(cardsLeft.begin());
        if (cardsLeft.empty())
            battle.setAutomaticPlay(player, true);
        battle.endTurnOf(player);
    };
}

void prepareFirstBattle(BattlePlan& plan) {
    Fighter& player = plan.attackers.front();
    // The two heroes are ready in the player's third turn, when the guide tells him to play them.
    player.deck = {Card::SHU_SPEARMAN, Card::SHU_SPEARMAN, Card::GUAN_YU, Card::ZHANG_FEI};
    Fighter& enemy = plan.defenders.front();
    // These soldiers have left their squares before the player has to place his heroes on them.
    enemy.startingSoldiers = {
        {Card::YELLOW_TURBAN, 1, 0}, {Card::YELLOW_TURBAN, 1, 1}, {Card::YELLOW_TURBAN, 1, 2}};
    enemy.deck = {};
    enemy.hp = 20;
    // The enemy begins, so that his soldiers move before the player has to do something.
    plan.firstSide = 2;
    plan.onCardPlayed = endTurnsAfterCards({1, 1, 2});
    plan.maxTurns = FIRST_BATTLE_TURNS;
}

void prepareSecondBattle(BattlePlan& plan, int career) {
    Fighter& player = plan.attackers.front();
    player.deck = {game::firstSpellOf(career), atGrade(Card::TIGER_RIDER, 5), Card::SHU_SPEARMAN,
                   Card::SHU_SPEARMAN};
    Fighter& enemy = plan.defenders.front();
    enemy.deck = {};
    enemy.hp = 20;
    // The player learns to use a spell, so its target must be on the board. It is an enemy, or for a healer a
    // comrade whom the enemy wounds first.
    if (career == HEALER_CAREER) {
        player.startingSoldiers = {{Card::SHU_SPEARMAN, 1, 1}};
        enemy.startingSoldiers = {{Card::YELLOW_TURBAN, 7, 1}, {Card::YELLOW_TURBAN, 1, 1}};
        plan.firstSide = 2;
    } else {
        enemy.startingSoldiers = {{Card::YELLOW_TURBAN, 8, 1}, {Card::YELLOW_TURBAN, 3, 1}};
    }
    plan.onCardPlayed = endTurnsAfterCards({2});
    plan.maxTurns = SECOND_BATTLE_TURNS;
}

bool isGuideBattle(const Player& player, int mission) {
    return isInGuide(player) && (mission == FIRST_MISSION || mission == SECOND_MISSION);
}

}  // namespace

bool isInGuide(const Player& player) {
    return player.number("is_newer") == 0;
}

void recordCheckpoint(Player& player, int checkpoint) {
    if (checkpoint < FIRST_CHECKPOINT || checkpoint > LAST_CHECKPOINT)
        return;
    if (!hasReached(player, checkpoint))
        listIn(player.own("tutorial"), "reached").append(checkpoint);
    if (hasReached(player, GUIDE_FINISHED))
        player.userData().set("is_newer", 1);
    int step = FIRST_STEP;
    for (const auto& [checkpointOfStep, resumeStep] : RESUME_STEPS)
        for (const Value& reachedCheckpoint : player.own("tutorial")["reached"])
            if (reachedCheckpoint.toInt() >= checkpointOfStep)
                step = resumeStep;
    player.userData().set("new_step_point", step);
}

bool hasReached(Player& player, int checkpoint) {
    const Value reached = listIn(player.own("tutorial"), "reached");
    return std::ranges::any_of(reached, [&](const Value& one) { return one.toInt() == checkpoint; });
}

void prepareGuideBattle(Player& player, int mission, BattlePlan& plan) {
    if (!isGuideBattle(player, mission))
        return;
    mission == FIRST_MISSION ? prepareFirstBattle(plan)
                             : prepareSecondBattle(plan, player.number("career_id"));
    plan.attackers.front().isDeckOrdered = plan.defenders.front().isDeckOrdered = true;
    plan.winnerAfterLastTurn = 1;
}

void recordGuideVictory(Player& player, int mission) {
    if (isGuideBattle(player, mission))
        recordCheckpoint(player, mission == FIRST_MISSION ? FIRST_BATTLE_WON : SECOND_BATTLE_WON);
}

}  // namespace localserver
