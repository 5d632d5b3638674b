/*
 * Stores a player's scores for each contest as a short array of rounds, and builds sorted rankings
 * from scores that the caller's functions supply. setScore() appends a new round at the end, and
 * lastRoundOf() relies on that order.
 */
#include "localserver/people/Ranking.h"

#include <algorithm>

#include "localserver/player/SavedData.h"

namespace localserver {

namespace {

constexpr std::size_t MAX_SAVED_ROUNDS = 16;

}  // namespace

std::vector<RankedPerson> rankEverybody(const Server& server,
                                        const std::function<int(Player&)>& scoreOfPlayer,
                                        const std::function<int(const SimulatedPlayer&)>& scoreOfSimulated) {
    std::vector<RankedPerson> ranking;
    for (const Ref<Player>& player : server.players.all())
        if (!player->name().empty())
            ranking.push_back(
                {player->id, player->name(), player->number("career_id"), scoreOfPlayer(*player)});
    for (const SimulatedPlayer& simulated : simulatedPlayers())
        ranking.push_back({simulated.id, simulated.name, simulated.career, scoreOfSimulated(simulated)});
    // The sort is stable, so equal scores keep the order of insertion: real players first, then
    // the simulated ones from the strongest to the weakest.
    std::ranges::stable_sort(ranking, std::greater(), &RankedPerson::score);
    return ranking;
}

int rankOf(int id, const std::vector<RankedPerson>& ranking) {
    // For a missing id, find() returns the end, so a ranking of 90 people gives 91.
    return static_cast<int>(std::ranges::find(ranking, id, &RankedPerson::id) - ranking.begin()) + 1;
}

void setScore(Player& player, std::string_view contest, int round, int score) {
    Value rounds = listIn(player.own("merits"), contest);
    for (Value one : rounds)
        if (one["round"].toInt() == round)
            return one.set("merit", score);
    rounds.append({{"round", round}, {"merit", score}});
    // A call adds at most one round, so removing one is enough: the 17th pushes out the one that
    // was added first.
    if (rounds.size() > MAX_SAVED_ROUNDS)
        rounds.removeItem(0);
}

int scoreOf(const Player& player, std::string_view contest, int round) {
    for (const Value& one : player.savedData()["merits"][contest])
        if (one["round"].toInt() == round)
            return one["merit"].toInt();
    // This is also the result for a round that setScore() has already dropped.
    return 0;
}

int lastRoundOf(const Player& player, std::string_view contest) {
    const Value& rounds = player.savedData()["merits"][contest];
    return rounds.size() == 0 ? 0 : rounds[rounds.size() - 1]["round"].toInt();
}

}  // namespace localserver
