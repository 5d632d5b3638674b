/*
 * Keeps a weekly list of the best player ids in the shared data and derives each title from a
 * player's place in it. Asking for a title first renews an outdated list, so the ranks are those
 * at the first call in a week.
 */
#include "localserver/arena/Titles.h"

#include <algorithm>

#include "localserver/Calendar.h"
#include "localserver/arena/Merits.h"

namespace localserver {

namespace {

constexpr std::size_t MAX_TITLED_RANK = 10;
// Signed, because std::min needs the same type as the iterator difference in titleOf().
constexpr std::ptrdiff_t TITLE_PICTURE_COUNT = 4;

Value savedTitles(Server& server) {
    return server.players.sharedData("titles");
}

}  // namespace

void giveWeeklyTitles(Server& server) {
    const int monday = today(server) - weekdayOf(today(server));
    if (savedTitles(server)["since"].toInt() == monday)
        return;
    Value bestPlayers = Value::array();
    for (const Value& entry : standings(server, Merits::Ranking::SINGLES))
        if (bestPlayers.size() < MAX_TITLED_RANK)
            bestPlayers.append(entry["id"]);
    savedTitles(server).set("since", monday);
    savedTitles(server).set("best", bestPlayers);
}

std::string titleOf(Server& server, int person) {
    giveWeeklyTitles(server);
    const std::vector<Value> bestPlayers = savedTitles(server)["best"].items();
    const auto index = std::ranges::find(bestPlayers, person, &Value::toInt) - bestPlayers.begin();
    // The index starts at 0: index 2 gives "3", and index 6 gives min(7, 4) = "4".
    return index == std::ssize(bestPlayers) ? "" : std::to_string(std::min(index + 1, TITLE_PICTURE_COUNT));
}

}  // namespace localserver
