#include "localserver/player/Bag.h"

#include <algorithm>

#include "engine/text/Characters.h"
#include "game/manager/DataManager.h"
#include "game/records/common/OwnedItem.h"
#include "localserver/player/Kept.h"

namespace localserver {

using game::DataManager;

namespace {

constexpr int DURABILITY_OF_NEW_WINGS = 30;

template <class Test>
Value firstOf(const Value& list, Test fits) {
    const auto found = std::find_if(list.begin(), list.end(), fits);
    return found == list.end() ? Value() : *found;
}

Value firstLoose(const Value& list, int item) {
    return firstOf(list,
                   [&](const Value& entry) { return entry["item_id"].toInt() == item && !isWorn(entry); });
}

/// Returns 0 for items that cannot be worn.
int equipTypeOf(int item) {
    const auto found = DataManager::itemMap.find(item);
    return found == DataManager::itemMap.end() ? 0 : found->second->equip_type;
}

/// The numbers with which the strengthening table refers to the values of a general.
enum Stat { LIFE = 1, SPELL_CRITICAL, CRITICAL, BLOCK, HIT, TOUGHNESS };

std::map<int, int> wornPoints(Player& player) {
    std::map<int, int> sums;
    const Bag bag(player);
    for (const Value& piece : bag.entries()) {
        if (!isWorn(piece) || (piece.has("durable") && piece["durable"].toInt() == 0))
            continue;
        const int item = piece["item_id"].toInt();
        const std::string codes = DataManager::getItemStrengthDesc(item);
        const std::string value =
            DataManager::getItemStrengthDescIncrease(item, piece["intensifyLv"].toInt());
        const auto kinds = split(codes, ','), values = split(value, ',');
        for (std::size_t i = 0; i < kinds.size() && i < values.size(); ++i)
            sums[Value(kinds[i]).toInt()] += Value(values[i]).toInt();
    }
    return sums;
}

}  // namespace

Bag::Bag(Player& player) : player(player), list(listIn(player.own("bag"), "list")) {
}

Value Bag::find(int tid) const {
    return firstOf(list, [&](const Value& entry) { return entry["tid"].toInt() == tid; });
}

Value Bag::worn(int equipType) const {
    return firstOf(
        list, [&](const Value& entry) { return isWorn(entry) && entry["equip_type"].toInt() == equipType; });
}

int Bag::count(int item) const {
    int sum = 0;
    for (const Value& entry : list)
        if (entry["item_id"].toInt() == item && !isWorn(entry))
            sum += entry["num"].toInt();
    return sum;
}

int Bag::room() const {
    const auto taken = std::ssize(list) - std::count_if(list.begin(), list.end(), isWorn);
    return std::max(0, player.number("bag_num") - static_cast<int>(taken));
}

int Bag::placesFor(int item, int number) const {
    return equipTypeOf(item) ? number : count(item) > 0 ? 0 : 1;
}

bool Bag::hasRoomFor(int item, int number) const {
    return placesFor(item, number) <= room();
}

Value Bag::addEntry(int item, int equipType) {
    Value own = player.own("bag");
    const int tid = std::max(own["last"].toInt(), 1000) + 1;
    own.set("last", tid);
    Value entry = Value::object({{"tid", tid},
                                 {"item_id", item},
                                 {"num", equipType ? 1 : 0},
                                 {"is_on", 0},
                                 {"intensifyLv", 0},
                                 {"equip_type", equipType}});
    if (equipType == game::OwnedItem::WINGS)
        entry.set("durable", DURABILITY_OF_NEW_WINGS);
    list.append(entry);
    return entry;
}

std::vector<Value> Bag::give(int item, int number) {
    std::vector<Value> given;
    if (const int equipType = equipTypeOf(item)) {
        for (; number > 0; --number)
            given.push_back(addEntry(item, equipType));
    } else if (number > 0) {
        Value stack = count(item) > 0 ? firstLoose(list, item) : addEntry(item, 0);
        stack.set("num", Value(stack["num"].toInt64() + number).toInt());
        given.push_back(stack);
    }
    return given;
}

bool Bag::take(int item, int number) {
    if (number < 0 || count(item) < number)
        return false;
    while (number > 0) {
        const Value entry = firstLoose(list, item);
        const int share = std::min(number, entry["num"].toInt());
        takeFrom(entry, share);
        number -= share;
    }
    return true;
}

void Bag::takeFrom(Value entry, int number) {
    entry.set("num", entry["num"].toInt() - number);
    if (entry["num"].toInt() <= 0)
        list.removeItem(static_cast<std::size_t>(std::find(list.begin(), list.end(), entry) - list.begin()));
}

Prowess prowessOf(Player& player) {
    std::map<int, int> worn = wornPoints(player);
    Prowess prowess = Prowess::ofLevel(player.number("level"));
    prowess.spellCritical += worn[SPELL_CRITICAL];
    prowess.critical += worn[CRITICAL];
    prowess.block += worn[BLOCK];
    prowess.hit += worn[HIT];
    prowess.toughness += worn[TOUGHNESS];
    return prowess;
}

void tellProwess(Value general, const Prowess& prowess) {
    const auto tell = [&](const std::string& stat, int points, double rate) {
        general.set(stat, points);
        general.set(stat + "_rate", rate);
    };
    tell("hbaoji", prowess.spellCritical, prowess.spellCriticalRate());
    tell("sbaoji", prowess.critical, prowess.criticalRate());
    tell("gedang", prowess.block, prowess.blockRate());
    tell("s_hit", prowess.hit, prowess.hitRate());
    tell("s_tough", prowess.toughness, prowess.toughnessRate());
}

Value generalOf(Player& player) {
    Value general = Value::object(
        {{"nickname", player.name()}, {"hp", 60 + 5 * player.number("level") + wornPoints(player)[LIFE]}});
    for (const char* field :
         {"id", "level", "exp", "max_exp", "family_name", "career_id", "sex", "gold", "silver"})
        general.set(field, player.user()[field]);
    tellProwess(general, prowessOf(player));
    return general;
}

}  // namespace localserver
