// What a player carries and wears. His client is not told of changes: it asks whenever the bag is opened.
//
//     Bag(player).give(1111071, 3);
//     if (!Bag(player).take(1111112))
//         return refused("没有重置符");
//
// An entry is {tid, item_id, num, is_on, intensifyLv, equip_type}, and durable for wings. Equipment has an
// entry a piece, everything else one a kind.
#pragma once

#include "localserver/player/Player.h"
#include "localserver/player/Prowess.h"

namespace localserver {

inline bool isWorn(const Value& entry) {
    return entry["is_on"].toInt() != 0;
}

class Bag {
public:
    /// Of eighty; the others are for sale.
    static constexpr int FIRST_PLACES = 40;
    /// What the player reads when there is no room.
    static constexpr const char* FULL = "背包已满，请先整理背包";

    explicit Bag(Player& player);

    /// Worn pieces too. The array and its entries are the ones that are kept.
    const Value& entries() const { return list; }
    /// None when he has no such entry.
    Value find(int tid) const;
    Value worn(int equipType) const;
    /// How many of a kind lie in the bag; what is worn does not count.
    int count(int item) const;

    /// Open places that are empty.
    int room() const;
    /// How many more places so many of a kind would take.
    int placesFor(int item, int number = 1) const;
    /// Ask before he pays. A gift needs no room: Player::addItem() puts it in the mail.
    bool hasRoomFor(int item, int number = 1) const;

    /// The entries that were made or have grown.
    std::vector<Value> give(int item, int number = 1);
    /// False, and nothing is taken, when he has too few.
    bool take(int item, int number = 1);
    /// Takes from this very entry, which goes with its last one.
    void takeFrom(Value entry, int number = 1);

private:
    Value addEntry(int item, int equipType);

    Player& player;
    Value list;
};

Prowess prowessOf(Player& player);
/// Puts them into such a record as generalOf() gives.
void tellProwess(Value general, const Prowess& prowess);
/// His values with what he wears, as the record `userInfo` tells them.
Value generalOf(Player& player);

}  // namespace localserver
