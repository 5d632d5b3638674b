#include "localserver/people/TreeRanking.h"

#include "localserver/Calendar.h"

namespace localserver {

namespace {

constexpr const char* SHAKING_CONTEST = "moneyTree";
// The bonus in percent, by rank. The first number is for rank 1.
constexpr int BONUS_PERCENTAGES[] = {30, 25, 20, 15, 15, 10, 10, 5, 5, 5};

// How often a simulated player shakes the tree depends only on him and on the day.
int simulatedShakes(const SimulatedPlayer& simulatedPlayer, int day) {
    const int position = positionAmongSimulated(simulatedPlayer);
    return position < std::ssize(BONUS_PERCENTAGES) ? 3 + (position * 37 + day * 11) % 60 : 0;
}

}  // namespace

void setShakes(Player& player, int day, int shakes) {
    setScore(player, SHAKING_CONTEST, day, shakes);
}

int shakesOn(const Player& player, int day) {
    return scoreOf(player, SHAKING_CONTEST, day);
}

std::vector<RankedPerson> bestShakersOn(const Server& server, int day) {
    std::vector<RankedPerson> ranking = rankEverybody(
        server, [day](Player& player) { return shakesOn(player, day); },
        [day](const SimulatedPlayer& simulatedPlayer) { return simulatedShakes(simulatedPlayer, day); });
    std::erase_if(ranking, [](const RankedPerson& person) { return person.score == 0; });
    ranking.resize(std::min(ranking.size(), std::size(BONUS_PERCENTAGES)));
    return ranking;
}

int treasureBonus(int personId, const std::vector<RankedPerson>& ranking) {
    const int rank = rankOf(personId, ranking);
    return rank <= std::ssize(ranking) ? BONUS_PERCENTAGES[rank - 1] : 0;
}

int treasureBonusToday(const Server& server, const Player& player) {
    return treasureBonus(player.id, bestShakersOn(server, today(server) - 1));
}

}  // namespace localserver
