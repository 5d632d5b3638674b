#include "localserver/ladder/LadderBattles.h"

#include <algorithm>
#include <map>
#include <set>

#include "game/net/cmd/BattleFinishCmd.h"
#include "game/net/cmd/RankArenaCmd.h"
#include "localserver/battle/AutomaticFight.h"
#include "localserver/battle/Battle.h"
#include "localserver/battle/Reports.h"
#include "localserver/ladder/Defence.h"
#include "localserver/people/SimulatedPlayers.h"
#include "localserver/player/DailyData.h"
#include "localserver/player/Deeds.h"

namespace localserver {

using game::RankArenaCmd;

namespace {

/// How many fights a player's list contains, and how many of them he can replay. His attacks and his defences
/// count separately, because otherwise the many defences would push out his attacks.
constexpr int MAX_STORED_FIGHTS = 100, MAX_STORED_LADDER_REPORTS = 10;
/// A player who gets a better rank receives the honour of this many periods at once.
constexpr int REWARD_PERIODS = 6;
/// A simulated player can attack the player if his rank is worse by at most this number.
constexpr int MAX_RANKS_BELOW = 5;
constexpr const char* LADDER_BATTLE_KEY = "BTLADDER";

/// One fight. The ranks are those at its end, before the two players exchange them: other fights can change
/// the ranks of both while they fight.
struct LadderFight {
    int attacker = 0, defender = 0;
    int attackersRank = 0, defendersRank = 0;
    bool isRevenge = false;
    bool hasAttackerWon = false;
    /// The honour that the attacker gets at once for his new rank.
    int honour = 0;
    std::string key = {};
};

Fighter defenderOf(const Server& server, int id) {
    if (const Ref<Player> player = server.players.byId(id))
        return Defence(server, *player).fighter();
    return simulatedFighter(*simulatedPlayerById(id));
}

// Adds a fight and its report to the player's record, and removes the oldest ones of the same kind.
void storeFight(Value record, const Value& newFight, const Report& report) {
    std::vector<Value> fights = record["fights"].items(), replays = record["replays"].items();
    const std::string key = newFight["battle_key"].toText();
    fights.insert(fights.begin(), newFight);
    replays.insert(replays.begin(), savedForm(key, "", report));
    std::map<int, int> countsByRole;
    std::set<std::string> replayableKeys;
    Value keptFights = Value::array();
    for (const Value& fight : fights) {
        const int position = countsByRole[fight["battle_flag"].toInt()]++;
        if (position < MAX_STORED_FIGHTS)
            keptFights.append(fight);
        if (position < MAX_STORED_LADDER_REPORTS)
            replayableKeys.insert(fight["battle_key"].toText());
    }
    std::erase_if(replays,
                  [&](const Value& replay) { return !replayableKeys.contains(replay["rpt_key"].toText()); });
    record.set("fights", keptFights);
    record.set("replays", Value::array(std::move(replays)));
}

void recordFight(const Ref<Player>& player, const LadderFight& fight, const Report& report, Server& server) {
    if (!player)
        return;
    const bool isAttacker = player->id == fight.attacker, isWon = isAttacker == fight.hasAttackerWon;
    // After a lost defence, the client shows the difference of the two ranks as the loss. But if the attacker
    // already had the better rank, no ranks have changed. Then report two equal ranks.
    const int reportedRank =
        isAttacker ? fight.attackersRank : std::min(fight.defendersRank, fight.attackersRank);
    Value record = ladderRecord(*player);
    storeFight(record,
               {{"battle_type", isWon ? RankArenaCmd::WON : RankArenaCmd::LOST},
                {"battle_flag", isAttacker ? RankArenaCmd::ATTACKER : RankArenaCmd::DEFENDER},
                {"my_order_num", reportedRank},
                {"defiant_order_num", isAttacker ? fight.defendersRank : fight.attackersRank},
                {"defiant_userid", isAttacker ? fight.defender : fight.attacker},
                {"battle_key", fight.key}},
               report);
    if (isAttacker) {
        player->recordDeed(Deed::FoughtLadder);
        player->recordDeed(Deed::WonLadder, 0, isWon);
        player->recordDeed(Deed::TookRevenge, 0, isWon && fight.isRevenge);
    }
    addToField(record, "fought");
    addToField(record, "won", isWon);
    if (!isAttacker)
        record.set("unseen", true);
    server.players.save(*player);
}

/// Stores the result and the present ranks of both players in `fight`. If the attacker has won, he then gets
/// the defender's rank, if it is better than his own.
void decideFight(Server& server, LadderFight& fight, bool hasAttackerWon) {
    Ladder& ladder = Ladder::of(server);
    fight.hasAttackerWon = hasAttackerWon;
    fight.attackersRank = ladder.rankOf(fight.attacker);
    fight.defendersRank = ladder.rankOf(fight.defender);
    if (hasAttackerWon && ladder.exchangeRanksIfBetter(fight.attacker, fight.defender))
        fight.honour = REWARD_PERIODS * Ladder::honourOfRank(fight.defendersRank);
}

bool isLost(const Value& fight) {
    return fight["battle_type"].toInt() == RankArenaCmd::LOST;
}

bool hasLostTo(Player& player, int opponent) {
    return std::ranges::any_of(ladderRecord(player)["fights"], [&](const Value& fight) {
        return isLost(fight) && fight["defiant_userid"].toInt() == opponent;
    });
}

}  // namespace

void attackOnLadder(Server& server, Player& player, int opponent, bool isRevenge) {
    Battle::refuseUnlessReady(player);
    Ladder& ladder = Ladder::of(server);
    const int ownRank = ladder.rankOf(player.id);
    const bool isOpponentOnLadder = opponent != player.id && ladder.has(opponent);
    const bool isAttackable =
        isOpponentOnLadder && std::ranges::count(ladder.attackableRanks(ownRank), ladder.rankOf(opponent));
    refuseIf(!isAttackable && !(isRevenge && isOpponentOnLadder && hasLostTo(player, opponent)),
             "对手的排名已经变化，请重新选择");

    const auto fight = std::make_shared<LadderFight>(
        LadderFight{.attacker = player.id, .defender = opponent, .isRevenge = isRevenge});
    BattlePlan plan{.key = LADDER_BATTLE_KEY,
                    .attackers = {fighterOf(player)},
                    .defenders = {defenderOf(server, opponent)}};
    plan.onDecided = [&server, fight](const BattleOutcome& outcome) {
        decideFight(server, *fight, outcome.winner == 1);
    };
    plan.giveReward = [fight](Player& attacker, bool) {
        attacker.add("sum_score", fight->honour);
        attacker.push(game::BattleFinishCmd::ARENA_RANK_FINISH, {{"score", fight->honour}});
    };
    plan.onEnded = [&server, fight](const BattleOutcome& outcome) {
        fight->key = outcome.key;
        for (const int id : {fight->attacker, fight->defender})
            recordFight(server.players.byId(id), *fight, reportOf(fight->key), server);
    };
    Battle::start(server, std::move(plan));
}

bool canAttackAnybody(const Server& server, Player& player) {
    Ladder& ladder = Ladder::of(server);
    return !ladder.attackableRanks(ladder.rankOf(player.id)).empty() ||
           std::ranges::any_of(ladderRecord(player)["fights"], [&](const Value& fight) {
               return isLost(fight) && ladder.has(fight["defiant_userid"].toInt());
           });
}

void letSimulatedPlayerAttack(Server& server, Player& player) {
    Ladder& ladder = Ladder::of(server);
    const int ownRank = ladder.rankOf(player.id);
    const Value record = ladderRecord(player);
    const int fightCount = record["fought"].toInt();
    // Search the next worse ranks for a simulated player. There may be none: real players may have these
    // ranks, or the player may have the last rank.
    const SimulatedPlayer* attacker = nullptr;
    for (int step = 0; step < MAX_RANKS_BELOW && !attacker; ++step)
        attacker = simulatedPlayerById(ladder.idAt(ownRank + 1 + (fightCount + step) % MAX_RANKS_BELOW));
    if (!attacker)
        return;
    LadderFight fight{.attacker = attacker->id, .defender = player.id};
    fight.key =
        std::string(LADDER_BATTLE_KEY) + "_" + std::to_string(player.id) + "_r" + std::to_string(fightCount);
    Report report;
    Fighter attackingFighter = simulatedFighter(*attacker);
    const SideNumber winner =
        runAutomaticFight(attackingFighter, Defence(server, player).fighter(),
                          static_cast<unsigned>(player.id + fightCount), fight.key, &report);
    decideFight(server, fight, winner == 1);
    // Don't call keepReport(). Otherwise these attacks would push out the reports of the battles that players
    // have fought themselves.
    recordFight(Ref<Player>(&player), fight, report, server);
}

Value fightList(const Server& server, Player& player, bool isDefence) {
    Value rows = Value::array();
    const Value record = ladderRecord(player);
    for (const Value& fight : record["fights"]) {
        if ((fight["battle_flag"].toInt() == RankArenaCmd::DEFENDER) != isDefence)
            continue;
        const LadderEntry opponent = Ladder::of(server).entryOf(fight["defiant_userid"].toInt());
        const bool hasReport = std::ranges::any_of(record["replays"], [&](const Value& replay) {
            return replay["rpt_key"].text() == fight["battle_key"].text();
        });
        Value row = {{"defiant_name", opponent.name},
                     {"defiant_career_id", opponent.career},
                     {"play_back", hasReport ? 1 : 0}};
        for (const char* field : {"battle_type", "battle_flag", "my_order_num", "defiant_order_num",
                                  "defiant_userid", "battle_key"})
            row.set(field, fight[field]);
        rows.append(row);
    }
    return rows;
}

bool replayFight(Player& player, const std::string& key) {
    for (const Value& replay : ladderRecord(player)["replays"])
        if (replay["rpt_key"].toText() == key)
            return sendReport(player, reportFromSaved(replay));
    return false;
}

}  // namespace localserver
