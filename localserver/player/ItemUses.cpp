#include "localserver/player/ItemUses.h"

#include <algorithm>

#include "game/manager/DataManager.h"
#include "game/records/common/ItemData.h"
#include "localserver/Answers.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Gifts.h"
#include "localserver/rooms/Spoils.h"

namespace localserver {

namespace {

// The type of the items that remain in the bag when they are used.
constexpr int KEPT_WHEN_USED = 7;
// There are three boxes and a key for each. The ids of the keys follow those of the boxes.
constexpr int FIRST_BOX = 1111106, FIRST_KEY = 1111109, KINDS_OF_BOXES = 3;
constexpr int MOST_AT_ONCE = 999;

struct Prize {
    /// The client's code for the reward: "card", "item", "CANGB" for a treasure map, or a currency.
    std::string_view type;
    int num = 1;
    int id = 0;
};

// The rewards of each usable item. If an item has several, each use gives the next one.
const std::map<int, std::vector<Prize>> PRIZES{
    {1111067, {{"CANGB"}}},
    {1111071, {{"j", 20}}},
    {1111072, {{"m", 20}}},
    {1111075, {{"s", 500}}},
    {1111079, {{"g", 20}, {"g", 50}, {"g", 30}}},
    {1111081, {{"m", 30}, {"s", 8000}, {"item", 1, 1111109}}},
    {1111082, {{"s", 1000}}},
    {1111083, {{"s", 5000}}},
    {1111084, {{"s", 20000}}},
    {1111085, {{"card", 1, 111}, {"item", 2, 1111071}, {"item", 10, 4000002}}},
    {1111087, {{"j", 30}}},
    {1111088, {{"card", 1, 21}, {"card", 1, 41}, {"card", 1, 61}}},
    {1111089, {{"card", 1, 20002}}},
    {1111090, {{"card", 1, 131}, {"card", 1, 141}}},
    {1111091, {{"card", 2, 20001}}},
    {1111104, {{"j", 15}}},
    {1111105, {{"j", 40}}},
    {1111106,
     {{"item", 1, 1111024}, {"s", 2000}, {"item", 1, 1111030}, {"item", 1, 1111036}, {"item", 1, 1111042}}},
    {1111107,
     {{"item", 30, 4000001}, {"item", 1, 1111020}, {"s", 10000}, {"item", 1, 1111003}, {"item", 1, 1111053}}},
    {1111108,
     {{"item", 1, 1111054}, {"card", 1, 121}, {"item", 1, 1111021}, {"item", 25, 4000008}, {"g", 80}}},
    {1111113, {{"item", 1, 1111014}, {"item", 1, 1111049}, {"item", 1, 1111015}, {"item", 1, 1111050}}},
    {1111198, {{"j", 10}}},
    {1111199, {{"j", 50}}},
    {1111231, {{"item", 2, 1111083}}},
    {1111232, {{"item", 1, 1111078}}},
    {1111233, {{"item", 1, 1111085}}},
    {1111234, {{"item", 5, 1111084}}},
    {1111235, {{"item", 4, 1111078}}},
    {1111236, {{"item", 1, 1111090}}},
    {1111237, {{"item", 24, 1111089}}},
    {1111238, {{"item", 8, 1111063}}},
    {1111239, {{"item", 15, 1111078}}},
    {1111240, {{"item", 4, 1111090}}},
    {1111241, {{"item", 30, 1111222}}},
};

bool isAmong(int item, int first) {
    return item >= first && item < first + KINDS_OF_BOXES;
}

/// Returns the key for a box, the box for a key, and 0 for other items.
int partnerOf(int item) {
    return isAmong(item, FIRST_BOX)   ? item + KINDS_OF_BOXES
           : isAmong(item, FIRST_KEY) ? item - KINDS_OF_BOXES
                                      : 0;
}

Value told(const Prize& prize, int number, const Value& tid = 0) {
    return Value::object({{"type", prize.type}, {"id", prize.id}, {"num", number}, {"tid", tid}});
}

void award(Player& player, const Prize& prize, Value& list) {
    if (prize.type == "CANGB")
        return list.append(told({prize.type, 1, treasureFor(player.number("level"))}, 1));
    if (prize.type == "item") {
        const std::vector<Value> entries = Bag(player).give(prize.id, prize.num);
        for (const Value& entry : entries)
            list.append(told(prize, prize.num / static_cast<int>(entries.size()), entry["tid"]));
        return;
    }
    // Here the client's code for stamina is "j", otherwise "order".
    give(player, prize.type == "j" ? "order" : prize.type, prize.num, prize.id);
    list.append(told(prize, prize.num));
}

/// Returns the rewards of the next `times` uses.
std::vector<Prize> nextPrizes(Player& player, int item, int times) {
    const std::vector<Prize>& prizes = PRIZES.at(item);
    const int first = player.own("itemTurns")[std::to_string(item)].toInt();
    std::vector<Prize> next;
    for (int turn = first; turn < first + times; ++turn)
        next.push_back(prizes[static_cast<std::size_t>(turn) % prizes.size()]);
    return next;
}

int placesFor(const Bag& bag, const std::vector<Prize>& prizes) {
    std::map<int, int> numbers;
    for (const Prize& prize : prizes)
        if (prize.type == "item")
            numbers[prize.id] += prize.num;
    int places = 0;
    for (const auto& [item, number] : numbers)
        places += bag.placesFor(item, number);
    return places;
}

Value awardInTurn(Player& player, int item, int times) {
    Value turns = player.own("itemTurns"), list = Value::array();
    for (const Prize& prize : nextPrizes(player, item, times))
        award(player, prize, list);
    const std::string key = std::to_string(item);
    turns.set(key, static_cast<std::size_t>(turns[key].toInt() + times) % PRIZES.at(item).size());
    return list;
}

}  // namespace

Value useItem(Player& player, const Value& stack, int number) {
    const auto kind = game::DataManager::getItemByID(stack["item_id"].toInt());
    const int item = kind->item_id, partner = partnerOf(item);
    const bool isKey = isAmong(item, FIRST_KEY);
    const int opened = isKey ? partner : item;
    Bag bag(player);
    if (!PRIZES.contains(opened) || number > MOST_AT_ONCE)
        return refused("该物品无法使用");
    if (kind->use_level > player.number("level"))
        return refused("等级不足，无法使用");
    // The client recognizes these two messages by their text.
    if (partner && bag.count(partner) < number)
        return refused(isKey ? "没有宝箱" : "没有钥匙");
    const bool isSpent = kind->item_type != KEPT_WHEN_USED;
    const int vacated =
        (isSpent && stack["num"].toInt() == number) + (partner && bag.count(partner) == number);
    if (placesFor(bag, nextPrizes(player, opened, number)) > bag.room() + vacated)
        return refused(Bag::FULL);
    if (partner)
        bag.take(partner, number);
    if (isSpent)
        bag.takeFrom(stack, number);
    player.did(Deed::UsedItem, opened, number);
    return done({{"returnItemVO", awardInTurn(player, opened, number)}});
}

}  // namespace localserver
