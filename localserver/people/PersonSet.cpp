/*
 * Keeps ids in an array inside the data that the caller passes in, and add() keeps duplicates out.
 * Nothing is written to storage here, so callers save the player after a change, as addApplicant()
 * does.
 */
#include "localserver/people/PersonSet.h"

#include "localserver/player/SavedData.h"

#include <algorithm>

namespace localserver {

PersonSet::PersonSet(Value data, std::string_view name) : list(listIn(data, name)) {
}

std::vector<int> PersonSet::ids() const {
    std::vector<int> all;
    for (const Value& id : list)
        all.push_back(id.toInt());
    return all;
}

bool PersonSet::has(int id) const {
    return std::ranges::count(ids(), id) > 0;
}

bool PersonSet::add(int id) {
    if (has(id))
        return false;
    list.append(id);
    return true;
}

bool PersonSet::remove(int id) {
    const std::vector<int> all = ids();
    const auto found = std::ranges::find(all, id);
    if (found == all.end())
        return false;
    // ids() keeps the order of the array, so the position found in the copy also fits `list`.
    list.removeItem(static_cast<std::size_t>(found - all.begin()));
    return true;
}

void PersonSet::clear() {
    while (list.size() > 0)
        list.removeItem(list.size() - 1);
}

PersonSet friendList(Player& player) {
    return {player.own("friends"), "list"};
}

}  // namespace localserver
