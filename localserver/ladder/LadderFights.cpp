/*
 * Runs ladder fights and keeps each real player's list of them. An attack by a player passes
 * through a battle plan whose callbacks settle the ranks, pay the prize and record the fight; an
 * attack by a simulated player is fought and recorded within one call. Both ways use settle() for
 * the ranks and then remember(), which writes to the player's ladder record. The list, the replays
 * and the right to revenge are all read from that record.
 */
#include "localserver/ladder/LadderFights.h"

#include <algorithm>

#include "game/net/cmd/BattleFinishCmd.h"
#include "localserver/battle/Battle.h"
#include "localserver/battle/Reports.h"
#include "localserver/battle/Unwatched.h"
#include "localserver/ladder/Defence.h"
#include "localserver/people/Others.h"
#include "localserver/player/Days.h"
#include "localserver/player/Deeds.h"

namespace localserver {

namespace {

// Attacks and defences share both lists, so these limits apply to their sum.
constexpr std::size_t MOST_FIGHTS = 100, MOST_REPLAYS = 10;
/// A player who gets a better rank receives the honour of this many periods at once.
constexpr int PRIZE = 6;
/// Simulated players who are at most this many ranks below the player may attack him.
constexpr int RAIDERS = 5;
constexpr const char* KEY = "BTLADDER";

/// The numbers that the client uses for the result and for the player's part in the fight.
enum Outcome { WON = 1, LOST = 2 };
// These values are stored in the players' records, so changing them would make old entries
// unreadable.
enum Role { ATTACKED = 1, DEFENDED = 2 };

/// One fight, with the ranks before it.
struct Fought {
    int attacker = 0, defender = 0;
    int attackersRank = 0, defendersRank = 0;
    bool isRevenge = false;
    bool hasAttackerWon = false;
    std::string key = {};
};

// A real player fights with his Defence. Any other id must belong to a simulated player, because
// the result of the search is dereferenced at once.
Fighter defenderOf(const Server& server, int id) {
    if (const Ref<Player> player = server.players.byId(id))
        return Defence(server, *player).fighter();
    return computer(*otherById(id));
}

// Needs the report to be available under this key already. The new replay goes to the front, so
// cutting the end drops the oldest: 11 replays become 10, while 4 stay 4, as std::min keeps
// resize() from adding empty ones.
void keepReplay(Value record, const std::string& key) {
    const Report report = reportOf(key);
    std::vector<Value> replays = record["replays"].items();
    replays.insert(replays.begin(), toSaved(key, "", report));
    replays.resize(std::min(replays.size(), MOST_REPLAYS));
    record.set("replays", Value::array(std::move(replays)));
}

// Writes the fight from this player's point of view. A simulated player comes here as null and
// gets no entry.
void remember(const Ref<Player>& player, const Fought& fought, Server& server) {
    if (!player)
        return;
    // The defender wins when the attacker hasn't: for him both sides of the second comparison are
    // false, which gives true.
    const bool isAttacker = player->id == fought.attacker, isWon = isAttacker == fought.hasAttackerWon;
    Value record = ladderRecord(*player);
    std::vector<Value> fights = record["fights"].items();
    fights.insert(
        fights.begin(),
        Value::object({{"battle_type", isWon ? WON : LOST},
                       {"battle_flag", isAttacker ? ATTACKED : DEFENDED},
                       {"my_order_num", isAttacker ? fought.attackersRank : fought.defendersRank},
                       {"defiant_order_num", isAttacker ? fought.defendersRank : fought.attackersRank},
                       {"defiant_userid", isAttacker ? fought.defender : fought.attacker},
                       {"battle_key", fought.key}}));
    fights.resize(std::min(fights.size(), MOST_FIGHTS));
    record.set("fights", Value::array(std::move(fights)));
    if (isAttacker) {
        player->did(Deed::FoughtLadder);
        player->did(Deed::WonLadder, 0, isWon);
        player->did(Deed::TookRevenge, 0, isWon && fought.isRevenge);
    }
    // beAttacked() derives its choice of attacker and its battle key from this count, so it must
    // change with every fight.
    addTo(record, "fought");
    addTo(record, "won", isWon);
    if (!isAttacker)
        record.set("unseen", true);
    keepReplay(record, fought.key);
    server.players.save(*player);
}

/// Returns true if the attacker has won and now has the defender's rank.
bool settle(Server& server, const Fought& fought) {
    // After a lost attack, takePlace() isn't called at all.
    return fought.hasAttackerWon && Ladder::of(server).takePlace(fought.attacker, fought.defender);
}

// Counts lost attacks as well as lost defences, but only those still in the stored list.
bool hasLostTo(Player& player, int opponent) {
    return std::ranges::any_of(ladderRecord(player)["fights"], [&](const Value& fight) {
        return fight["battle_type"].toInt() == LOST && fight["defiant_userid"].toInt() == opponent;
    });
}

}  // namespace

Value challenge(Server& server, Player& player, int opponent, bool isRevenge) {
    if (const Value refusal = Battle::refusalFor(player); !refusal.isNone())
        return refusal;
    Ladder& ladder = Ladder::of(server);
    const int own = ladder.rankOf(player.id);
    // This check comes first so that rankOf() below isn't asked about an id without a rank, which
    // would give it one.
    const bool isKnown = opponent != player.id && ladder.has(opponent);
    const bool isNear = isKnown && std::ranges::count(ladder.withinReach(own), ladder.rankOf(opponent));
    // Revenge lifts the limit on the distance of the ranks, but the opponent must still be on the
    // ladder.
    if (!isNear && !(isRevenge && isKnown && hasLostTo(player, opponent)))
        return result(0, "对手的排名已经变化，请重新选择");

    Fought fought{player.id, opponent, own, ladder.rankOf(opponent), isRevenge};
    // The callbacks run after this function may have returned, and two of them need the same
    // number, hence the shared pointer. It stays 0 if the ranks don't change.
    const auto prize = std::make_shared<int>(0);
    BattlePlan plan{
        .key = KEY, .attackers = {fighterOf(player)}, .defenders = {defenderOf(server, opponent)}};
    // Must run before the reward callback, which reads the prize set here.
    plan.decided = [&server, fought, prize](const BattleOutcome& outcome) mutable {
        fought.hasAttackerWon = outcome.winner == 1;
        if (settle(server, fought))
            *prize = PRIZE * Ladder::payOf(fought.defendersRank);
    };
    plan.reward = [prize](Player& winner, bool) {
        winner.add("sum_score", *prize);
        winner.push(game::BattleFinishCmd::DEST, game::BattleFinishCmd::ARENA_RANK_FINISH,
                    Value::object({{"score", *prize}}));
    };
    // This callback has its own copy of the fight, so the result set in the other callback isn't
    // visible here and is set again.
    plan.ended = [&server, fought](const BattleOutcome& outcome) mutable {
        fought.hasAttackerWon = outcome.winner == 1;
        fought.key = outcome.key;
        for (const int id : {fought.attacker, fought.defender})
            remember(server.players.byId(id), fought, server);
    };
    Battle::start(server, std::move(plan));
    return {};
}

void beAttacked(Server& server, Player& player) {
    Ladder& ladder = Ladder::of(server);
    const int own = ladder.rankOf(player.id);
    const Value record = ladderRecord(player);
    const int turn = record["fought"].toInt();
    // Search for a simulated player on the ranks below. Real players decide themselves when they attack, and
    // nobody is below the last rank.
    const Other* attacker = nullptr;
    int rank = own;
    for (int step = 0; step < RAIDERS && !attacker; ++step) {
        // Tries each of the five ranks below once, starting at a place that depends on the turn.
        // With own rank 12 and turn 7, the order is 15, 16, 17, 13, 14.
        rank = own + 1 + (turn + step) % RAIDERS;
        attacker = otherById(ladder.at(rank));
    }
    if (!attacker)
        return;
    Fought fought{attacker->id, player.id, rank, own};
    // Player 42 with 7 earlier fights gets the key BTLADDER_42_r7.
    fought.key = std::string(KEY) + "_" + std::to_string(player.id) + "_r" + std::to_string(turn);
    Report report;
    Fighter raider = computer(*attacker);
    fought.hasAttackerWon = fightUnwatched(raider, Defence(server, player).fighter(),
                                           static_cast<unsigned>(player.id + turn), fought.key, &report) == 1;
    // Must come before remember(), which fetches the report by its key to store the replay.
    keepReport(fought.key, std::move(report));
    // The ranks in the fight were read before this exchange, so the list shows the old ones. The
    // attacker is simulated, so no prize is computed.
    settle(server, fought);
    remember(Ref<Player>(&player), fought, server);
}

Value fightsOf(const Server& server, Player& player, bool isDefence) {
    Value rows = Value::array();
    const Value record = ladderRecord(player);
    for (const Value& fight : record["fights"]) {
        if ((fight["battle_flag"].toInt() == DEFENDED) != isDefence)
            continue;
        // An entry stores only the opponent's id, so name and career are looked up at each call.
        const Contender opponent = Ladder::of(server).contender(fight["defiant_userid"].toInt());
        // Fewer replays than fights are kept, so older fights stay in the list with play_back 0.
        const bool isKept = std::ranges::any_of(record["replays"], [&](const Value& replay) {
            return replay["rpt_key"].text() == fight["battle_key"].text();
        });
        Value row = Value::object({{"defiant_name", opponent.name},
                                   {"defiant_career_id", opponent.career},
                                   {"play_back", isKept ? 1 : 0}});
        for (const char* field : {"battle_type", "battle_flag", "my_order_num", "defiant_order_num",
                                  "defiant_userid", "battle_key"})
            row.set(field, fight[field]);
        rows.append(row);
    }
    return rows;
}

bool showFight(Player& player, const std::string& key) {
    for (const Value& replay : ladderRecord(player)["replays"])
        if (replay["rpt_key"].toText() == key)
            return showReport(player, fromSaved(replay));
    return false;
}

}  // namespace localserver
