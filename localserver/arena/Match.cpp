/*
 * Turns two lists of ids into an arena fight and settles its merit afterwards. plan() builds the
 * fighters, recordResults() changes the merit and stores each change under the person's id, and
 * showResult() then sends one player the figures. recordResults() has to run first, because
 * showResult() treats a player without a stored change as one who gave up, and takes merit from
 * him.
 */
#include "localserver/arena/Match.h"

#include <algorithm>

#include "game/net/cmd/BattleFinishCmd.h"
#include "localserver/player/SavedData.h"

namespace localserver {

using game::BattleFinishCmd;
using game::RankListVO;

namespace {

constexpr int ARENA_SCENE = 3111;

Fighter arenaFighterFor(Server& server, int person) {
    if (const Ref<Player> player = server.players.byId(person))
        return fighterOf(*player);
    // An id that belongs to no real player must be that of a simulated one, because the pointer is
    // dereferenced here.
    return simulatedFighter(*simulatedPlayerById(person));
}

}  // namespace

// The ranking depends on the member `attackers`, since the parameter of that name has been moved
// from and is empty by then. This relies on `attackers` being declared before `ranking` in the
// class.
Match::Match(Server& server, std::vector<int> attackers, std::vector<int> defenders, int victoryMerit)
    : server(server),
      attackers(std::move(attackers)),
      defenders(std::move(defenders)),
      victoryMerit(victoryMerit),
      ranking(this->attackers.size() == 1 ? RankListVO::SINGLES : RankListVO::PAIRS) {
}

BattlePlan Match::plan() const {
    BattlePlan plan{.key = "BTROOM",
                    .attackers = {},
                    .defenders = {},
                    .scene = ARENA_SCENE,
                    .fightFlag = game::UserData::ARENA_BATTLE,
                    .allowsShuffle = true};
    for (const int person : attackers)
        plan.attackers.push_back(arenaFighterFor(server, person));
    for (const int person : defenders)
        plan.defenders.push_back(arenaFighterFor(server, person));
    return plan;
}

bool Match::isAttacking(int person) const {
    return std::ranges::count(attackers, person) > 0;
}

// `victoryMerit` replaces only the amount for a victory: if it is 5, a win gives 5 and a defeat
// still gives -3. After an early surrender the winner's amount drops to 0, while the loser's -3
// stays.
int Match::basicMeritChange(bool isWon) const {
    const int change = isWon && victoryMerit ? victoryMerit : Merits::usualChange(ranking, isWon);
    return wasGivenUpEarly ? std::min(0, change) : change;
}

void Match::recordResults(const BattleOutcome& outcome) {
    // Set before the loop, because basicMeritChange() and recordFight() read it.
    wasGivenUpEarly = outcome.wasGivenUpEarly;
    for (const auto* side : {&attackers, &defenders})
        for (const int person : *side) {
            if (outcome.playersWhoGaveUp.contains(person))
                continue;
            // The attackers have won if `winner` is 1; with any other value the defenders count as
            // winners.
            const bool isWon = (outcome.winner == 1) == isAttacking(person);
            const Ref<Player> player = server.players.byId(person);
            meritChanges[person] =
                player ? recordFight(*player, isWon)
                       : changeSimulatedMerit(server, person, ranking, basicMeritChange(isWon));
        }
}

int Match::recordFight(Player& player, bool isWon) const {
    // Comes before the early return, so that a fight given up early still advances the count that
    // decides when a lone player gets shadows.
    addToField(player.own("arena"), "searches");
    Merits merits(server, player);
    const int change = basicMeritChange(isWon);
    if (wasGivenUpEarly)
        return merits.changeMerit(ranking, change);
    // A victory without merit still counts as a fight.
    const bool gainsMerit = !isWon || merits.recordVictoryAndCheckLimit(opponentsOf(player.id));
    return merits.recordFight(ranking, isWon, gainsMerit ? change : 0);
}

void Match::showResult(Player& player, bool won) {
    // A player who gave up while his partner fought on loses as much merit as after a defeat, but the fight
    // does not count for him.
    if (!meritChanges.contains(player.id))
        meritChanges[player.id] =
            Merits(server, player).changeMerit(ranking, Merits::usualChange(ranking, false));
    const int change = meritChangeOf(player.id);
    player.push(BattleFinishCmd::ARENA_FIGHT_FINISH,
                {{"isWin", won ? 1 : 0},
                 {"battleType", ranking},
                 {"getPoint", change},
                 {"msg", won && change == 0 ? reasonForNoMerit() : ""},
                 {"my_users", describeSide(sideOf(player.id), player.id)},
                 {"your_users", describeSide(opponentsOf(player.id), player.id)}});
}

std::string Match::reasonForNoMerit() const {
    return wasGivenUpEarly
               ? "对手未经交战便已认输，本场不计战功"
               : "每天战胜同一玩家，仅前" + std::to_string(MAX_MERIT_VICTORIES_PER_OPPONENT) + "次可获得战功";
}

Value Match::describeSide(std::vector<int> side, int reader) const {
    std::ranges::stable_partition(side, [reader](int person) { return person == reader; });
    Value rows = Value::array();
    for (const int person : side)
        rows.append(describePerson(person));
    return rows;
}

/// In the result, `point` is the merit that the person had before this fight, and `pointMsg` its change.
/// Players read both as a sum, such as "160 + 80". The sum is always the merit in the ranking.
Value Match::describePerson(int person) const {
    // The standings already include the change of this fight, so it is subtracted below: merit 24
    // after a win of 8 is shown as 16 and 8.
    const auto entries = standings(server, ranking);
    const auto found = std::ranges::find(entries, person, [](const Value& row) { return row["id"].toInt(); });
    const int change = meritChangeOf(person);
    return {{"userName", found == entries.end() ? Value("") : (*found)["name"]},
            {"point", found == entries.end() ? 0 : (*found)["merit"].toInt() - change},
            {"pointMsg", change}};
}

int Match::meritChangeOf(int person) const {
    // Must not insert a missing id: showResult() would take an entry of 0 for a settled result and
    // skip the deduction.
    const auto found = meritChanges.find(person);
    return found == meritChanges.end() ? 0 : found->second;
}

}  // namespace localserver
