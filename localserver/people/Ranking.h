// One ranking of everybody: real players by what they have done, among the others of Others.h.
//
//     setMerit(player, "moneyTree", today, shakes);
//     const auto shakesOf = [&](Player& one) { return meritOf(one, "moneyTree", today); };
//     const std::vector<Ranked> all = rankEverybody(server, shakesOf, shakesOfOther);
//     pay(player, placeOf(player.id, all));
#pragma once

#include "localserver/Server.h"
#include "localserver/people/Others.h"

namespace localserver {

struct Ranked {
    int id;
    std::string name;
    int career;
    int merit;
};

/// The best first, and real players before equals.
std::vector<Ranked> rankEverybody(const Server& server, const std::function<int(Player&)>& ofPlayer,
                                  const std::function<int(const Other&)>& ofOther);
/// Among the others alone, from 0 for the strongest.
inline int orderOf(const Other& other) {
    return others().front().strength - other.strength;
}

/// From 1; behind all for who isn't among them.
int placeOf(int id, const std::vector<Ranked>& all);

/// What he did in a round of a contest: a day, a week. It is kept for some rounds more, so that everybody who
/// comes for his pay later still has all the others beside him.
void setMerit(Player& player, std::string_view contest, int round, int merit);
int meritOf(const Player& player, std::string_view contest, int round);
/// 0 for who has never taken part.
int lastRound(const Player& player, std::string_view contest);

}  // namespace localserver
