/*
 * Works on the bag list in a player's saved data and turns worn equipment into combat stats.
 * Equipment has an `equip_type` other than 0 and gets one entry for each piece; other items are
 * stacked in one entry by `num`. The entries found share their data with the saved list, so a
 * set() on them changes the bag itself. For the stats, equipmentPoints() sums up the worn pieces,
 * combatStatsOf() adds the level, and writeCombatStats() fills a general's record.
 */
#include "localserver/player/Bag.h"

#include <algorithm>

#include "engine/text/Characters.h"
#include "game/manager/DataManager.h"
#include "game/records/common/OwnedItem.h"
#include "localserver/player/Experience.h"
#include "localserver/player/SavedData.h"

namespace localserver {

using game::DataManager;

namespace {

constexpr int DURABILITY_OF_NEW_WINGS = 30;

template <class Test>
Value findEntry(const Value& list, Test isWanted) {
    const auto found = std::find_if(list.begin(), list.end(), isWanted);
    return found == list.end() ? Value() : *found;
}

Value findUnworn(const Value& list, int item) {
    return findEntry(list,
                     [&](const Value& entry) { return entry["item_id"].toInt() == item && !isWorn(entry); });
}

/// Returns 0 for items that cannot be worn.
int equipTypeOf(int item) {
    // If the item does not exist, getItemByID() reports it, and returns another one.
    const auto itemData = DataManager::getItemByID(item);
    // An unknown item gets 0 and is therefore treated as stackable.
    return itemData->item_id == item ? itemData->equip_type : 0;
}

/// The numbers that stand for a general's values in the strengthening table.
enum Stat { LIFE = 1, SPELL_CRITICAL, CRITICAL, BLOCK, HIT, TOUGHNESS };

// Adds up the points by stat number. A piece with the stats "1,4" and the points "50,8" gives 50
// life and 8 block.
std::map<int, int> equipmentPoints(Player& player) {
    std::map<int, int> sums;
    for (const Value& piece : Bag(player).entries()) {
        // A worn piece whose durability has reached 0 gives nothing. Pieces without `durable` skip
        // this test.
        if (!isWorn(piece) || (piece.has("durable") && piece["durable"].toInt() == 0))
            continue;
        const int item = piece["item_id"].toInt();
        const std::string statList = DataManager::getItemStrengthDesc(item);
        const std::string pointsList =
            DataManager::getItemStrengthDescIncrease(item, piece["intensifyLv"].toInt());
        const auto statNumbers = split(statList, ','), points = split(pointsList, ',');
        for (std::size_t i = 0; i < statNumbers.size() && i < points.size(); ++i)
            sums[Value(statNumbers[i]).toInt()] += Value(points[i]).toInt();
    }
    return sums;
}

}  // namespace

Bag::Bag(Player& player) : player(player), entries_(listIn(player.own("bag"), "list")) {
}

Value Bag::find(int tid) const {
    return findEntry(entries_, [&](const Value& entry) { return entry["tid"].toInt() == tid; });
}

Value Bag::wornItem(int equipType) const {
    return findEntry(entries_, [&](const Value& entry) {
        return isWorn(entry) && entry["equip_type"].toInt() == equipType;
    });
}

int Bag::count(int item) const {
    int sum = 0;
    for (const Value& entry : entries_)
        if (entry["item_id"].toInt() == item && !isWorn(entry))
            sum += entry["num"].toInt();
    return sum;
}

int Bag::freeSlots() const {
    const auto usedSlots = std::ssize(entries_) - std::count_if(entries_.begin(), entries_.end(), isWorn);
    // Worn pieces take no slot. 45 entries with 3 worn ones use 42 slots; in a bag of 40 that
    // gives 0 and not -2, because add() can overfill the bag.
    return std::max(0, player.number("bag_num") - static_cast<int>(usedSlots));
}

int Bag::slotsNeededFor(int item, int number) const {
    // Three pieces of equipment need 3 slots. Fifty rations need 1, or 0 if the bag already has
    // some.
    return equipTypeOf(item) ? number : count(item) > 0 ? 0 : 1;
}

bool Bag::hasSpaceFor(int item, int number) const {
    return slotsNeededFor(item, number) <= freeSlots();
}

Value Bag::addEntry(int item, int equipType) {
    Value own = player.own("bag");
    // The first `tid` is 1001. The counter is saved and does not go down on removal, so the number
    // of a removed entry is not given out again.
    const int tid = std::max(own["last"].toInt(), 1000) + 1;
    own.set("last", tid);
    // Other items start with 0, because add() then adds the number to the stack.
    Value entry = {{"tid", tid}, {"item_id", item},  {"num", equipType ? 1 : 0},
                   {"is_on", 0}, {"intensifyLv", 0}, {"equip_type", equipType}};
    if (equipType == game::OwnedItem::WINGS)
        entry.set("durable", DURABILITY_OF_NEW_WINGS);
    entries_.append(entry);
    return entry;
}

std::vector<Value> Bag::add(int item, int number) {
    std::vector<Value> changedEntries;
    if (const int equipType = equipTypeOf(item)) {
        for (; number > 0; --number)
            changedEntries.push_back(addEntry(item, equipType));
    } else if (number > 0) {
        Value stack = count(item) > 0 ? findUnworn(entries_, item) : addEntry(item, 0);
        // The sum is formed in 64 bits, because two int amounts together can exceed the range of
        // int.
        stack.set("num", Value(stack["num"].toInt64() + number).toInt());
        changedEntries.push_back(stack);
    }
    return changedEntries;
}

bool Bag::remove(int item, int number) {
    // count() ignores worn pieces just as findUnworn() does, so after this check the loop below
    // finds enough entries.
    if (number < 0 || count(item) < number)
        return false;
    while (number > 0) {
        const Value entry = findUnworn(entries_, item);
        const int removable = std::min(number, entry["num"].toInt());
        removeFrom(entry, removable);
        number -= removable;
    }
    return true;
}

void Bag::removeFrom(Value entry, int number) {
    entry.set("num", entry["num"].toInt() - number);
    // The entry must come from this bag, because its position is looked up in the list.
    if (entry["num"].toInt() <= 0)
        entries_.removeItem(
            static_cast<std::size_t>(std::find(entries_.begin(), entries_.end(), entry) - entries_.begin()));
}

CombatStats combatStatsOf(Player& player) {
    std::map<int, int> points = equipmentPoints(player);
    CombatStats stats = CombatStats::ofLevel(player.number("level"));
    // The map gives 0 for a stat that no worn piece improves. Life is not part of these stats;
    // generalInfoOf() adds it.
    stats.spellCritical += points[SPELL_CRITICAL];
    stats.critical += points[CRITICAL];
    stats.block += points[BLOCK];
    stats.hit += points[HIT];
    stats.toughness += points[TOUGHNESS];
    return stats;
}

void writeCombatStats(Value general, const CombatStats& stats) {
    // 40 points of block are written as `gedang` 40 and `gedang_rate` 15, which is 10 + 40 / 8.
    const auto setStat = [&](const std::string& stat, int points, double rate) {
        general.set(stat, points);
        general.set(stat + "_rate", rate);
    };
    setStat("hbaoji", stats.spellCritical, stats.spellCriticalRate());
    setStat("sbaoji", stats.critical, stats.criticalRate());
    setStat("gedang", stats.block, stats.blockRate());
    setStat("s_hit", stats.hit, stats.hitRate());
    setStat("s_tough", stats.toughness, stats.toughnessRate());
}

Value generalInfoOf(Player& player) {
    Value general = {{"nickname", player.name()},
                     {"hp", lifeAtLevel(player.number("level")) + equipmentPoints(player)[LIFE]}};
    for (const char* field :
         {"id", "level", "exp", "max_exp", "family_name", "career_id", "sex", "gold", "silver"})
        general.set(field, player.userData()[field]);
    writeCombatStats(general, combatStatsOf(player));
    return general;
}

}  // namespace localserver
