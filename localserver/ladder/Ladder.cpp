#include "localserver/ladder/Ladder.h"

#include <algorithm>

#include "localserver/Calendar.h"
#include "localserver/people/Others.h"
#include "localserver/player/Decks.h"

namespace localserver {

namespace {

constexpr int PERIOD = 10 * 60;
constexpr int BEST_PAY[] = {150, 145, 142, 139, 136, 133, 130, 127, 124, 120};
// With the smallest reward, a player who never fights needs about a week for a card of the honour shop.
constexpr int LEAST_PAY = 10, LESS_A_RANK = 2;
constexpr int CHALLENGES = 5;
/// The number of ranks below a new player. Simulated players with these ranks may attack him.
constexpr int WEAKEST = 5;

std::map<const Server*, Weak<Ladder>>& byServer() {
    static std::map<const Server*, Weak<Ladder>> all;
    return all;
}

}  // namespace

// Simulated players are ranked by their strength. Real players keep the ranks that are in their files.
Ladder::Ladder(Server& server) : server(server) {
    byServer()[&server] = this;
    for (const Other& other : others())
        order.push_back(other.id);
    std::map<int, int> kept;
    for (const Ref<Player>& player : server.players.all())
        if (const int rank = player->all()["ladder"]["rank"].toInt(); rank > 0 && !player->name().empty())
            kept[rank] = player->id;
    for (const auto& [rank, id] : kept)
        order.insert(order.begin() + std::min(rank - 1, size()), id);
}

Ladder& Ladder::of(const Server& server) {
    return *byServer().at(&server).lock();
}

int Ladder::rankOf(int id) {
    const auto place = std::ranges::find(order, id);
    if (place != order.end())
        return static_cast<int>(place - order.begin()) + 1;
    order.insert(order.end() - WEAKEST, id);
    keepRanks();
    return size() - WEAKEST;
}

int Ladder::at(int rank) const {
    return rank >= 1 && rank <= size() ? order[static_cast<std::size_t>(rank - 1)] : 0;
}

void Ladder::keepRanks() {
    for (int rank = 1; rank <= size(); ++rank)
        if (const Ref<Player> player = server.players.byId(at(rank));
            player && ladderRecord(*player)["rank"].toInt() != rank) {
            ladderRecord(*player).set("rank", rank);
            server.players.save(*player);
        }
}

Contender Ladder::contender(int id) const {
    if (const Ref<Player> player = server.players.byId(id)) {
        const Value record = ladderRecord(*player);
        const int fights = record["fought"].toInt();
        return {id, player->name(), player->number("career_id"), deckInUse(*player)["battle_num"].toInt(),
                fights ? record["won"].toInt() * 100 / fights : 0};
    }
    const Other* other = otherById(id);
    return other ? Contender{id, other->name, other->career, other->power, 40 + other->strength / 2}
                 : Contender();
}

// Near the top, players attack the next ranks one by one. Further down, the ranks are further apart, but the
// next better rank is always among them.
std::vector<int> Ladder::withinReach(int rank) const {
    const int step = std::max(1, rank / 12);
    std::vector<int> ranks;
    for (int i = CHALLENGES; i >= 1; --i)
        if (const int place = i == 1 ? rank - 1 : rank - i * step; place >= 1)
            ranks.push_back(place);
    return ranks;
}

bool Ladder::takePlace(int winner, int loser) {
    const int from = rankOf(winner), to = rankOf(loser);
    if (from < to)
        return false;
    // Both players get the honour for the time on their old rank first.
    for (const int id : {winner, loser})
        if (const Ref<Player> player = server.players.byId(id))
            pay(*player);
    std::swap(order[static_cast<std::size_t>(from - 1)], order[static_cast<std::size_t>(to - 1)]);
    keepRanks();
    return true;
}

int Ladder::payOf(int rank) {
    constexpr int BEST = std::size(BEST_PAY);
    return rank <= BEST ? BEST_PAY[std::max(0, rank - 1)]
                        : std::max(LEAST_PAY, BEST_PAY[BEST - 1] - LESS_A_RANK * (rank - BEST));
}

void Ladder::pay(Player& player) {
    Value record = ladderRecord(player);
    const int now = secondsNow(server), last = record["paidAt"].toInt();
    // A time in the future means that the computer's clock was set back. Then begin to count anew.
    if (last == 0 || last > now)
        record.set("paidAt", now);
    else if (const int periods = (now - last) / PERIOD; periods > 0) {
        record.set("paidAt", last + periods * PERIOD);
        player.add("sum_score", periods * payOf(rankOf(player.id)));
    }
}

}  // namespace localserver
