// What a player carries in his bag and wears. His client is not informed of changes, because it requests the
// content whenever the bag is opened.
//
//     Bag(player).add(Item::RATION, 3);
//     refuseIf(!Bag(player).remove(Item::RESET_TOKEN), "没有重置符");
//
// An entry is {tid, item_id, num, is_on, intensifyLv, equip_type}. The entries of wings also have `durable`.
// Each piece of equipment has its own entry; other items have one entry for each kind.
#pragma once

#include "localserver/player/CombatStats.h"
#include "localserver/player/Player.h"

namespace localserver {

inline bool isWorn(const Value& entry) {
    return entry["is_on"].toInt() != 0;
}

class Bag {
public:
    /// The slots of a new player's bag. More slots, up to eighty, are for sale.
    static constexpr int INITIAL_SLOTS = 40;
    /// The message for a player whose bag has too few free slots. It must not recommend 整理: the button with
    /// this name only sorts the bag.
    static constexpr const char* NO_SPACE_MESSAGE = "背包空间不足，请先卖出或使用一些物品";

    explicit Bag(Player& player);

    /// All entries, also those of worn equipment. Changes to an entry are saved.
    Value entries() const { return entries_; }
    /// Returns the entry with this `tid`, or none.
    Value find(int tid) const;
    /// Returns the equipment of this type that the player wears, or none.
    Value wornItem(int equipType) const;
    /// Returns how many items of one kind are in the bag. Worn equipment does not count.
    int count(int item) const;

    /// The number of empty slots.
    int freeSlots() const;
    /// Returns how many empty slots these items would need.
    int slotsNeededFor(int item, int number = 1) const;
    /// Call this before the player pays for items. It is not needed for rewards, because Player::addItem()
    /// sends them by mail if the bag is full.
    bool hasSpaceFor(int item, int number = 1) const;

    /// Adds items, even if the bag is full. Returns the entries that have changed or are new.
    std::vector<Value> add(int item, int number = 1);
    /// Returns false and removes nothing if the bag has too few of these items.
    bool remove(int item, int number = 1);
    /// Removes items from this entry. An entry without items disappears.
    void removeFrom(Value entry, int number = 1);

private:
    Value addEntry(int item, int equipType);

    Player& player;
    Value entries_;
};

/// Returns the combat stats that the player's level and his equipment give him.
CombatStats combatStatsOf(Player& player);
/// Writes the combat stats into the record of a general: each as points, and as a chance in percent.
void writeCombatStats(Value general, const CombatStats& stats);
/// Returns the record of the player's general, with the effects of his equipment.
Value generalInfoOf(Player& player);

}  // namespace localserver
