// Sets of people that a player keeps, by their ids: real players and those of Others.h alike.
//
//     if (friendList(player).has(other.id)) ...
//     for (const int id : friendList(player).ids()) ...
#pragma once

#include "localserver/player/Player.h"

namespace localserver {

class People {
public:
    /// The array under `name` in `kept`, which is made if need be.
    People(Value kept, std::string_view name);

    /// In the order in which they came.
    std::vector<int> ids() const;
    int size() const { return static_cast<int>(list.size()); }
    bool has(int id) const;
    /// Both are false when they change nothing.
    bool add(int id);
    bool remove(int id);
    void clear();

private:
    Value list;
};

People friendList(Player& player);

}  // namespace localserver
