#include "localserver/ladder/Ladder.h"

#include <algorithm>

#include "localserver/Calendar.h"
#include "localserver/people/SimulatedPlayers.h"
#include "localserver/player/Decks.h"

namespace localserver {

namespace {

constexpr int HONOUR_PERIOD_SECONDS = 10 * 60;
// The honour that the ten best ranks bring in each period.
constexpr int HONOUR_OF_BEST_RANKS[] = {150, 145, 142, 139, 136, 133, 130, 127, 124, 120};
// Below the ten best ranks, each rank brings HONOUR_LOSS_PER_RANK less than the one before, but at least
// MIN_HONOUR.
constexpr int MIN_HONOUR = 10, HONOUR_LOSS_PER_RANK = 2;
constexpr int MAX_OPPONENTS = 5;
/// The number of players with a worse rank than a new player. The simulated ones among them can attack him.
constexpr int RANKS_BELOW_NEW_PLAYER = 5;

std::map<const Server*, Weak<Ladder>>& laddersByServer() {
    static std::map<const Server*, Weak<Ladder>> ladders;
    return ladders;
}

}  // namespace

// Simulated players are ranked by their strength. Real players keep the ranks that are in their files.
Ladder::Ladder(Server& server) : server(server) {
    laddersByServer()[&server] = this;
    for (const SimulatedPlayer& simulated : simulatedPlayers())
        idsByRank.push_back(simulated.id);
    std::map<int, int> savedRanks;
    for (const Ref<Player>& player : server.players.all())
        if (const int rank = player->savedData()["ladder"]["rank"].toInt();
            rank > 0 && !player->name().empty())
            savedRanks[rank] = player->id;
    for (const auto& [rank, id] : savedRanks)
        idsByRank.insert(idsByRank.begin() + std::min(rank - 1, size()), id);
}

Ladder& Ladder::of(const Server& server) {
    return *laddersByServer().at(&server).lock();
}

int Ladder::rankOf(int id) {
    const auto found = std::ranges::find(idsByRank, id);
    if (found != idsByRank.end())
        return static_cast<int>(found - idsByRank.begin()) + 1;
    idsByRank.insert(idsByRank.end() - RANKS_BELOW_NEW_PLAYER, id);
    saveRanks();
    return size() - RANKS_BELOW_NEW_PLAYER;
}

int Ladder::idAt(int rank) const {
    return rank >= 1 && rank <= size() ? idsByRank[static_cast<std::size_t>(rank - 1)] : 0;
}

void Ladder::saveRanks() {
    for (int rank = 1; rank <= size(); ++rank)
        if (const Ref<Player> player = server.players.byId(idAt(rank));
            player && ladderRecord(*player)["rank"].toInt() != rank) {
            ladderRecord(*player).set("rank", rank);
            server.players.save(*player);
        }
}

LadderEntry Ladder::entryOf(int id) const {
    if (const Ref<Player> player = server.players.byId(id)) {
        const Value record = ladderRecord(*player);
        const int fights = record["fought"].toInt();
        return {id, player->name(), player->number("career_id"), deckInUse(*player)["battle_num"].toInt(),
                fights ? record["won"].toInt() * 100 / fights : 0};
    }
    const SimulatedPlayer* simulated = simulatedPlayerById(id);
    return simulated ? LadderEntry{id, simulated->name, simulated->career, simulated->power,
                                   40 + simulated->strength / 2}
                     : LadderEntry();
}

// Among the best ranks, a player can attack the five ranks directly above his own. With a worse rank, he can
// attack the next better rank, and four others that are further apart.
std::vector<int> Ladder::attackableRanks(int rank) const {
    const int step = std::max(1, rank / 12);
    std::vector<int> ranks;
    for (int i = MAX_OPPONENTS; i >= 1; --i)
        if (const int candidate = i == 1 ? rank - 1 : rank - i * step; candidate >= 1)
            ranks.push_back(candidate);
    return ranks;
}

bool Ladder::exchangeRanksIfBetter(int winner, int loser) {
    const int winnersRank = rankOf(winner), losersRank = rankOf(loser);
    if (winnersRank < losersRank)
        return false;
    // First, give both players the honour for the time on their old ranks.
    for (const int id : {winner, loser})
        if (const Ref<Player> player = server.players.byId(id))
            giveHonour(*player);
    std::swap(idsByRank[static_cast<std::size_t>(winnersRank - 1)],
              idsByRank[static_cast<std::size_t>(losersRank - 1)]);
    saveRanks();
    return true;
}

int Ladder::honourOfRank(int rank) {
    constexpr int BEST_RANKS = std::size(HONOUR_OF_BEST_RANKS);
    return rank <= BEST_RANKS ? HONOUR_OF_BEST_RANKS[std::max(0, rank - 1)]
                              : std::max(MIN_HONOUR, HONOUR_OF_BEST_RANKS[BEST_RANKS - 1] -
                                                         HONOUR_LOSS_PER_RANK * (rank - BEST_RANKS));
}

void Ladder::giveHonour(Player& player) {
    Value record = ladderRecord(player);
    const int now = secondsNow(server), lastPaidAt = record["paidAt"].toInt();
    // If the time is in the future, the computer's clock was set back. Then begin to count anew.
    if (lastPaidAt == 0 || lastPaidAt > now)
        record.set("paidAt", now);
    else if (const int periods = (now - lastPaidAt) / HONOUR_PERIOD_SECONDS; periods > 0) {
        record.set("paidAt", lastPaidAt + periods * HONOUR_PERIOD_SECONDS);
        player.add("sum_score", periods * honourOfRank(rankOf(player.id)));
    }
}

}  // namespace localserver
