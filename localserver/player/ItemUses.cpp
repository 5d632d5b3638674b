#include "localserver/player/ItemUses.h"

#include <algorithm>

#include "engine/core/Mistakes.h"
#include "game/manager/DataManager.h"
#include "game/records/common/OwnedItem.h"
#include "localserver/Replies.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Rewards.h"
#include "localserver/rooms/DungeonRewards.h"

namespace localserver {

using game::OwnedItem;

namespace {

// There are three boxes and a key for each. The ids of the keys follow those of the boxes.
constexpr int FIRST_BOX = 1111106, FIRST_KEY = 1111109, BOX_COUNT = 3;
constexpr int MAX_ITEMS_PER_USE = 999;

struct ItemReward {
    /// "card", "item" or the client's code for a currency. With "CANGB", the player gets nothing, but the
    /// client opens a treasure cave.
    std::string_view type;
    int number = 1;
    int id = 0;
};

// The rewards of each usable item. If an item has several, each use brings the next one. After the last, the
// first one follows again.
const std::map<int, std::vector<ItemReward>> ITEM_REWARDS{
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

bool isOneOfThreeFrom(int item, int firstId) {
    return item >= firstId && item < firstId + BOX_COUNT;
}

/// Returns the key for a box, the box for a key, and 0 for other items.
int boxOrKeyFor(int item) {
    return isOneOfThreeFrom(item, FIRST_BOX)   ? item + BOX_COUNT
           : isOneOfThreeFrom(item, FIRST_KEY) ? item - BOX_COUNT
                                               : 0;
}

/// Returns the message for a player who has only `count` of these boxes or keys, which is too few.
std::string missingPartnerMessage(int boxOrKey, int count) {
    const bool isKey = isOneOfThreeFrom(boxOrKey, FIRST_KEY);
    // The client recognizes these two messages by their text, and offers to buy one box or key.
    if (count == 0)
        return isKey ? "没有钥匙" : "没有宝箱";
    return "您只有" + std::to_string(count) + (isKey ? "把" : "个") +
           game::DataManager::getItemByID(boxOrKey)->item_name + "，请减少数量";
}

/// Refuses to use an item that brings nothing. `usedItem` is the box if the item is a key.
void refuseIfUseless(const game::ItemData& item, int usedItem) {
    if (ITEM_REWARDS.contains(usedItem))
        return;
    // The client does not send this request for career books and shop signs, because they open a window.
    if (item.item_type >= OwnedItem::USABLE && item.item_type != OwnedItem::CAREER_BOOK &&
        item.item_type != OwnedItem::SHOP_SIGN)
        reportMistake("The client offers to use item " + std::to_string(item.item_id) +
                      ", but ItemUses.cpp has no row for it");
    refuse("该物品无法使用");
}

Value rewardEntry(const ItemReward& reward, int number, const Value& tid = 0) {
    return {{"type", reward.type}, {"id", reward.id}, {"num", number}, {"tid", tid}};
}

void giveItemReward(Player& player, const ItemReward& reward, Value& shownRewards) {
    if (reward.type == "CANGB")
        return shownRewards.append(rewardEntry({reward.type, 1, treasureMapFor(player.number("level"))}, 1));
    if (reward.type == "item") {
        const std::vector<Value> entries = Bag(player).add(reward.id, reward.number);
        for (const Value& entry : entries)
            shownRewards.append(
                rewardEntry(reward, reward.number / static_cast<int>(entries.size()), entry["tid"]));
        return;
    }
    // In the table above, "j" means stamina. addReward() calls it "order".
    addReward(player, reward.type == "j" ? "order" : reward.type, reward.number, reward.id);
    shownRewards.append(rewardEntry(reward, reward.number));
}

/// Returns the rewards of the next `times` uses.
std::vector<ItemReward> nextRewards(Player& player, int item, int times) {
    const std::vector<ItemReward>& rewards = ITEM_REWARDS.at(item);
    const int firstUse = player.own("itemTurns")[std::to_string(item)].toInt();
    std::vector<ItemReward> next;
    for (int use = firstUse; use < firstUse + times; ++use)
        next.push_back(rewards[static_cast<std::size_t>(use) % rewards.size()]);
    return next;
}

int slotsForRewards(const Bag& bag, const std::vector<ItemReward>& rewards) {
    std::map<int, int> numbers;
    for (const ItemReward& reward : rewards)
        if (reward.type == "item")
            numbers[reward.id] += reward.number;
    int slots = 0;
    for (const auto& [item, number] : numbers)
        slots += bag.slotsNeededFor(item, number);
    return slots;
}

Value giveNextRewards(Player& player, int item, int times) {
    Value nextIndexes = player.own("itemTurns"), shownRewards = Value::array();
    for (const ItemReward& reward : nextRewards(player, item, times))
        giveItemReward(player, reward, shownRewards);
    const std::string key = std::to_string(item);
    nextIndexes.set(
        key, static_cast<std::size_t>(nextIndexes[key].toInt() + times) % ITEM_REWARDS.at(item).size());
    return shownRewards;
}

}  // namespace

Value useItem(Player& player, const Value& entry, int number) {
    const auto itemData = game::DataManager::getItemByID(entry["item_id"].toInt());
    const int item = itemData->item_id, boxOrKey = boxOrKeyFor(item);
    const bool isKey = isOneOfThreeFrom(item, FIRST_KEY);
    const int usedItem = isKey ? boxOrKey : item;
    Bag bag(player);
    refuseIfUseless(*itemData, usedItem);
    refuseIf(number > MAX_ITEMS_PER_USE, "一次最多使用" + std::to_string(MAX_ITEMS_PER_USE) + "个");
    refuseIf(itemData->use_level > player.number("level"), "等级不足，无法使用");
    refuseIf(boxOrKey && bag.count(boxOrKey) < number, missingPartnerMessage(boxOrKey, bag.count(boxOrKey)));
    const bool isUsedUp = itemData->item_type != OwnedItem::KEPT_WHEN_USED;
    const int newFreeSlots =
        (isUsedUp && entry["num"].toInt() == number) + (boxOrKey && bag.count(boxOrKey) == number);
    refuseIf(slotsForRewards(bag, nextRewards(player, usedItem, number)) > bag.freeSlots() + newFreeSlots,
             Bag::NO_SPACE_MESSAGE);
    if (boxOrKey)
        bag.remove(boxOrKey, number);
    if (isUsedUp)
        bag.removeFrom(entry, number);
    player.recordDeed(Deed::UsedItem, usedItem, number);
    return successReply({{"returnItemVO", giveNextRewards(player, usedItem, number)}});
}

}  // namespace localserver
