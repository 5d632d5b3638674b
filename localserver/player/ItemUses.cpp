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
constexpr int BOX_COUNT = 3;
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
    {Item::TREASURE_MAP, {{"CANGB"}}},
    {Item::RATION, {{"order", 20}}},
    {Item::FEAST, {{"m", 20}}},
    {Item::COIN_PURSE, {{"s", 500}}},
    {Item::GOLD_PURSE, {{"g", 20}, {"g", 50}, {"g", 30}}},
    {Item::GUILD_BOX, {{"m", 30}, {"s", 8000}, {"item", 1, Item::COMMON_KEY}}},
    {Item::SMALL_RED_ENVELOPE, {{"s", 1000}}},
    {Item::MEDIUM_RED_ENVELOPE, {{"s", 5000}}},
    {Item::LARGE_RED_ENVELOPE, {{"s", 20000}}},
    {Item::ANNIVERSARY_BOX,
     {{"card", 1, Card::JIANG_WEI}, {"item", 2, Item::RATION}, {"item", 10, Item::HUANG_ZHONG_FRAGMENT}}},
    {Item::GUILD_WINE, {{"order", 30}}},
    {Item::PACK_VOUCHER,
     {{"card", 1, Card::CROSSBOWMAN}, {"card", 1, Card::WHITE_PLUME_GUARD}, {"card", 1, Card::HARPIST}}},
    {Item::EXPERIENCE_PACK, {{"card", 1, Card::MEDIUM_WAR_BOOK}}},
    {Item::VINTAGE_WINE, {{"card", 1, Card::ZHAO_YUN}, {"card", 1, Card::GUAN_YU}}},
    {Item::SMALL_EXPERIENCE_PACK, {{"card", 2, Card::BASIC_WAR_BOOK}}},
    {Item::GUILD_DUMPLINGS, {{"order", 15}}},
    {Item::GUILD_TEA, {{"order", 40}}},
    {Item::COMMON_BOX,
     {{"item", 1, Item::CLOTH_CAPE},
      {"s", 2000},
      {"item", 1, Item::CLOTH_LEGGINGS},
      {"item", 1, Item::CLOTH_GAUNTLETS},
      {"item", 1, Item::STRAW_BOOTS}}},
    {Item::MEDIUM_BOX,
     {{"item", 30, Item::MA_CHAO_FRAGMENT},
      {"item", 1, Item::CHAIN_ARMOUR},
      {"s", 10000},
      {"item", 1, Item::GAUZE_HAT},
      {"item", 1, Item::EAGLE_WINGS}}},
    {Item::LUXURY_BOX,
     {{"item", 1, Item::DOVE_WINGS},
      {"card", 1, Card::ZHANG_FEI},
      {"item", 1, Item::BRIGHT_ARMOUR},
      {"item", 25, Item::GAN_NING_FRAGMENT},
      {"g", 80}}},
    {Item::JEWELLERY_BOX,
     {{"item", 1, Item::SILVER_RING},
      {"item", 1, Item::SHELL_NECKLACE},
      {"item", 1, Item::AGATE_RING},
      {"item", 1, Item::SILVER_NECKLACE}}},
    {Item::SMALL_RATION, {{"order", 10}}},
    {Item::LARGE_RATION, {{"order", 50}}},
    {Item::VIP_BOX_0, {{"item", 2, Item::MEDIUM_RED_ENVELOPE}}},
    {Item::VIP_BOX_1, {{"item", 1, Item::GOLD_PACK_TICKET}}},
    {Item::VIP_BOX_2, {{"item", 1, Item::ANNIVERSARY_BOX}}},
    {Item::VIP_BOX_3, {{"item", 5, Item::LARGE_RED_ENVELOPE}}},
    {Item::VIP_BOX_4, {{"item", 4, Item::GOLD_PACK_TICKET}}},
    {Item::VIP_BOX_5, {{"item", 1, Item::VINTAGE_WINE}}},
    {Item::VIP_BOX_6, {{"item", 24, Item::EXPERIENCE_PACK}}},
    {Item::VIP_BOX_7, {{"item", 16, Item::DEMON_BONE}}},
    {Item::VIP_BOX_8, {{"item", 15, Item::GOLD_PACK_TICKET}}},
    {Item::VIP_BOX_9, {{"item", 4, Item::VINTAGE_WINE}}},
    {Item::VIP_BOX_10, {{"item", 30, Item::DEMON_BLOOD}}},
};

bool isOneOfThreeFrom(int item, int firstId) {
    return item >= firstId && item < firstId + BOX_COUNT;
}

/// Returns the key for a box, the box for a key, and 0 for other items.
int boxOrKeyFor(int item) {
    return isOneOfThreeFrom(item, Item::COMMON_BOX)   ? item + BOX_COUNT
           : isOneOfThreeFrom(item, Item::COMMON_KEY) ? item - BOX_COUNT
                                                      : 0;
}

/// Returns the message for a player who has only `count` of these boxes or keys, which is too few.
std::string missingPartnerMessage(int boxOrKey, int count) {
    const bool isKey = isOneOfThreeFrom(boxOrKey, Item::COMMON_KEY);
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
    // The client's code for stamina is "j" here. Everywhere else, it is "order".
    return {{"type", reward.type == "order" ? "j" : reward.type},
            {"id", reward.id},
            {"num", number},
            {"tid", tid}};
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
    addReward(player, reward.type, reward.number, reward.id);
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
    const bool isKey = isOneOfThreeFrom(item, Item::COMMON_KEY);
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
