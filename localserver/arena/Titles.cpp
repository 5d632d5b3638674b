#include "localserver/arena/Titles.h"

#include <algorithm>

#include "localserver/Calendar.h"
#include "localserver/arena/Merits.h"

namespace localserver {

namespace {

constexpr std::size_t PLACES = 10;
constexpr std::ptrdiff_t TITLES = 4;

Value kept(Server& server) {
    return server.players.common("titles");
}

}  // namespace

void grantTitles(Server& server) {
    const int monday = today(server) - weekdayOf(today(server));
    if (kept(server)["since"].toInt() == monday)
        return;
    Value best = Value::array();
    for (const Value& one : standings(server, Merits::Board::SINGLES))
        if (best.size() < PLACES)
            best.append(one["id"]);
    kept(server).set("since", monday);
    kept(server).set("best", best);
}

std::string titleOf(Server& server, int person) {
    grantTitles(server);
    const std::vector<Value> best = kept(server)["best"].items();
    const auto place = std::ranges::find(best, person, &Value::toInt) - best.begin();
    return place == std::ssize(best) ? "" : std::to_string(std::min(place + 1, TITLES));
}

}  // namespace localserver
