#include "localserver/people/Ranking.h"

#include <algorithm>

#include "localserver/player/Kept.h"

namespace localserver {

namespace {

constexpr std::size_t ROUNDS_KEPT = 16;

}  // namespace

std::vector<Ranked> rankEverybody(const Server& server, const std::function<int(Player&)>& ofPlayer,
                                  const std::function<int(const Other&)>& ofOther) {
    std::vector<Ranked> all;
    for (const Ref<Player>& player : server.players.all())
        if (!player->name().empty())
            all.push_back({player->id, player->name(), player->number("career_id"), ofPlayer(*player)});
    for (const Other& other : others())
        all.push_back({other.id, other.name, other.career, ofOther(other)});
    std::ranges::stable_sort(all, std::greater(), &Ranked::merit);
    return all;
}

int placeOf(int id, const std::vector<Ranked>& all) {
    return static_cast<int>(std::ranges::find(all, id, &Ranked::id) - all.begin()) + 1;
}

void setMerit(Player& player, std::string_view contest, int round, int merit) {
    Value rounds = listIn(player.own("merits"), contest);
    for (Value one : rounds)
        if (one["round"].toInt() == round)
            return one.set("merit", merit);
    rounds.append(Value::object({{"round", round}, {"merit", merit}}));
    if (rounds.size() > ROUNDS_KEPT)
        rounds.removeItem(0);
}

int meritOf(const Player& player, std::string_view contest, int round) {
    for (const Value& one : player.all()["merits"][contest])
        if (one["round"].toInt() == round)
            return one["merit"].toInt();
    return 0;
}

int lastRound(const Player& player, std::string_view contest) {
    const Value& rounds = player.all()["merits"][contest];
    return rounds.size() == 0 ? 0 : rounds[rounds.size() - 1]["round"].toInt();
}

}  // namespace localserver
