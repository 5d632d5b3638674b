#include "localserver/campaign/Tutorial.h"

#include "game/records/card/FirstSpell.h"
#include "localserver/player/Kept.h"

namespace localserver {

namespace {

constexpr int FIRST = 10001, OVER = 10030, LAST = 10038;
constexpr int FIRST_STAGE = 162001, SECOND_STAGE = 162002;

// The steps at which the guide continues when the player starts the game again. The first number is a
// checkpoint that he has reached, the second the step. These steps need nothing from earlier ones.
constexpr std::pair<int, int> RESUMED_AT[] = {{10001, 10000}, {10008, 11000}, {10010, 12000}, {10013, 13000},
                                              {10018, 14000}, {10023, 15000}, {10026, 16000}, {10029, 16006}};
constexpr int FROM_THE_START = 9000;
constexpr int FIRST_BATTLE_OVER = 10008, SECOND_BATTLE_OVER = 10023;

// The ids of cards. Guan Yu and Zhang Fei need three turns to get ready, and the player gets them in time for
// their lesson.
constexpr int SPEARMAN = 1, REBEL = 622, GUAN_YU = 141, ZHANG_FEI = 121, CAVALRY = 449;
constexpr int HEALER = 52;
constexpr int FIRST_LESSON_TURNS = 14, SECOND_LESSON_TURNS = 8;

/// The guide has not explained yet how to end a turn, so each turn ends after the player's last card.
/// `cardsPerTurn` contains the number of cards for each turn. After that, the server plays the remaining
/// turns for the player.
auto endTurnsAfter(std::vector<int> cardsATurn) {
    return [left = std::move(cardsATurn)](Battle& battle, Player& player, int) mutable {
        if (left.empty() || --left.front() > 0)
            return;
        left.erase(left.begin());
        if (left.empty())
            battle.setAuto(player, true);
        battle.endRound(player);
    };
}

void arrangeFirst(BattlePlan& plan) {
    Fighter& pupil = plan.attackers.front();
    pupil.deck = {SPEARMAN, SPEARMAN, GUAN_YU, ZHANG_FEI};
    Fighter& enemy = plan.defenders.front();
    // When the player places the heroes, these soldiers have already left the squares that the guide shows
    // him.
    enemy.soldiers = {{REBEL, 1, 0}, {REBEL, 1, 1}, {REBEL, 1, 2}};
    enemy.deck = {};
    enemy.hp = 20;
    // The enemy begins, so that his soldiers move before the player has to do something.
    plan.first = 2;
    plan.played = endTurnsAfter({1, 1, 2});
    plan.lastRound = FIRST_LESSON_TURNS;
}

void arrangeSecond(BattlePlan& plan, int career) {
    Fighter& pupil = plan.attackers.front();
    pupil.deck = {game::firstSpellOf(career), CAVALRY, SPEARMAN, SPEARMAN};
    Fighter& enemy = plan.defenders.front();
    enemy.deck = {};
    enemy.hp = 20;
    // The player learns to use a spell, so its target must be on the board: an enemy, or for a healer a
    // comrade whom the enemy wounds first. The guide points at one more enemy, who has reached his square by
    // then.
    if (career == HEALER) {
        pupil.soldiers = {{SPEARMAN, 1, 1}};
        enemy.soldiers = {{REBEL, 7, 1}, {REBEL, 1, 1}};
        plan.first = 2;
    } else {
        enemy.soldiers = {{REBEL, 8, 1}, {REBEL, 3, 1}};
    }
    plan.played = endTurnsAfter({2});
    plan.lastRound = SECOND_LESSON_TURNS;
}

bool isLesson(const Player& player, int stage) {
    return isBeingTaught(player) && (stage == FIRST_STAGE || stage == SECOND_STAGE);
}

}  // namespace

bool isBeingTaught(const Player& player) {
    return player.number("is_newer") == 0;
}

void reach(Player& player, int checkpoint) {
    if (checkpoint < FIRST || checkpoint > LAST)
        return;
    if (!hasReached(player, checkpoint))
        listIn(player.own("tutorial"), "reached").append(checkpoint);
    if (hasReached(player, OVER))
        player.user().set("is_newer", 1);
    int start = FROM_THE_START;
    for (const auto& [reached, resumed] : RESUMED_AT)
        for (const Value& one : player.own("tutorial")["reached"])
            if (one.toInt() >= reached)
                start = resumed;
    player.user().set("new_step_point", start);
}

bool hasReached(Player& player, int checkpoint) {
    const Value reached = listIn(player.own("tutorial"), "reached");
    return std::ranges::any_of(reached, [&](const Value& one) { return one.toInt() == checkpoint; });
}

void arrangeLesson(Player& player, int stage, BattlePlan& plan) {
    if (!isLesson(player, stage))
        return;
    stage == FIRST_STAGE ? arrangeFirst(plan) : arrangeSecond(plan, player.number("career_id"));
    plan.attackers.front().isStacked = plan.defenders.front().isStacked = true;
    plan.lasting = 1;
}

void passLesson(Player& player, int stage) {
    if (isLesson(player, stage))
        reach(player, stage == FIRST_STAGE ? FIRST_BATTLE_OVER : SECOND_BATTLE_OVER);
}

}  // namespace localserver
