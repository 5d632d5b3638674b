// Saved sets of people. They contain the ids of real and simulated players.
//
//     if (friendList(player).has(other.id)) ...
//     for (const int id : friendList(player).ids()) ...
#pragma once

#include "localserver/player/Player.h"

namespace localserver {

class PersonSet {
public:
    /// Uses the array `name` in `data`. If there is none, it is created.
    PersonSet(Value data, std::string_view name);

    /// The ids in the order in which they were added.
    std::vector<int> ids() const;
    int size() const { return static_cast<int>(list.size()); }
    bool has(int id) const;
    /// add() and remove() return false if they change nothing.
    bool add(int id);
    bool remove(int id);
    void clear();

private:
    Value list;
};

PersonSet friendList(Player& player);

}  // namespace localserver
