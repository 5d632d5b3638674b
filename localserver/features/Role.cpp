// The player's general and his bag: wearing, selling and using items, repairing wings, and changing the
// general's career.
#include <algorithm>

#include "game/manager/DataManager.h"
#include "game/net/cmd/RoleCmd.h"
#include "game/records/card/FirstSpell.h"
#include "game/records/common/CareerData.h"
#include "game/records/common/OwnedItem.h"
#include "game/records/role/CareerPayment.h"
#include "game/records/role/RoleExpandBagData.h"
#include "localserver/Calendar.h"
#include "localserver/Server.h"
#include "localserver/campaign/NewPlayerGuide.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/ItemUses.h"

namespace localserver {

using game::CareerPayment;
using game::DataManager;
using game::RoleCmd;

namespace {

// For a client with an old list of the bag. The list is loaded again whenever the player opens the bag.
constexpr const char* OUTDATED_BAG_MESSAGE = "背包已有变化，请重新打开";
constexpr int SLOTS_PER_PURCHASE = 5;
constexpr int CAREER_CHANGE_GOLD = 100;

constexpr std::pair<int, int> FIRST_ITEMS[] = {
    {Item::CLOTH_ARMOUR, 2},       {Item::CLOTH_HELMET, 2}, {Item::LEATHER_ARMOUR, 1},
    {Item::LEATHER_HELMET, 1},     {Item::KNIFE, 1},        {Item::RATION, 3},
    {Item::SMALL_RED_ENVELOPE, 5}, {Item::MEDIUM_BOX, 2},   {Item::MEDIUM_KEY, 1},
    {Item::MA_CHAO_FRAGMENT, 20}};

Ref<game::ItemData> itemDataOf(const Value& entry) {
    return DataManager::getItemByID(entry["item_id"].toInt());
}

/// Returns the bag's entry with the `tid` of the request. Returns none if the player wears the item, or has
/// fewer pieces than the `num` of the request.
Value stackOf(Player& player, const Value& request) {
    const Value entry = Bag(player).find(request["tid"].toInt());
    const int number = request["num"].toInt();
    return !isWorn(entry) && number > 0 && number <= entry["num"].toInt() ? entry : Value();
}

Value successWith(std::string_view field, int amount) {
    Value answer = result(1);
    answer.set(field, amount);
    return answer;
}

// Worn wings lose one point a day. This function subtracts the points of all days since its last call. It is
// called when the player enters the game and whenever he opens his bag, so always before he can change his
// wings.
void wearDownWings(Player& player, int today) {
    Value savedData = player.own("role");
    const int daysPassed = savedData.has("day") ? std::max(0, today - savedData["day"].toInt()) : 0;
    savedData.set("day", today);
    if (Value wings = Bag(player).wornItem(game::OwnedItem::WINGS); !wings.isNone())
        wings.set("durable", std::max(0, wings["durable"].toInt() - daysPassed));
}

// Gives a new player his first items, and updates the bag of a player who enters the game.
void prepareBag(Player& player, int today) {
    if (!player.own("role").has("day"))
        for (const auto& [item, number] : FIRST_ITEMS)
            Bag(player).add(item, number);
    // In old save files, bags have fewer slots.
    if (player.number("bag_num") < Bag::INITIAL_SLOTS)
        player.set("bag_num", Bag::INITIAL_SLOTS);
    wearDownWings(player, today);
}

Value bagReply(Player& player, int today) {
    wearDownWings(player, today);
    return successReply({{"itemInfoArray", Bag(player).entries()}, {"userInfo", generalInfoOf(player)}});
}

Value wearItem(Player& player, const Value& request) {
    const Bag bag(player);
    Value piece = bag.find(request["tid"].toInt());
    const int slot = piece["equip_type"].toInt();
    refuseIf(slot == 0 || slot != request["equip_type"].toInt() || isWorn(piece), OUTDATED_BAG_MESSAGE);
    refuseIf(itemDataOf(piece)->use_level > player.number("level"), "等级不足，无法装备");
    if (Value previousPiece = bag.wornItem(slot); !previousPiece.isNone())
        previousPiece.set("is_on", 0);
    piece.set("is_on", 1);
    player.recordDeed(Deed::PutOnItem, itemDataOf(piece)->quality);
    return successReply({{"userInfo", generalInfoOf(player)}});
}

Value takeOffItem(Player& player, const Value& request) {
    const Bag bag(player);
    Value piece = bag.find(request["tid"].toInt());
    refuseIf(!isWorn(piece), OUTDATED_BAG_MESSAGE);
    refuseIf(bag.freeSlots() == 0, Bag::NO_SPACE_MESSAGE);
    piece.set("is_on", 0);
    return successReply({{"userInfo", generalInfoOf(player)}});
}

Value sellItem(Player& player, const Value& request) {
    const Value stack = stackOf(player, request);
    refuseIf(stack.isNone(), OUTDATED_BAG_MESSAGE);
    const int silver = Value(itemDataOf(stack)->sell_price * request["num"].toInt64()).toInt();
    Bag(player).removeFrom(stack, request["num"].toInt());
    player.add("silver", silver);
    return successWith("silver", silver);
}

// Sorts the bag: equipment first, and within each type the best items first.
Value sortBag(Player& player) {
    const auto sortKey = [](const Value& entry) {
        const auto item = itemDataOf(entry);
        return std::tuple(item->item_type, -item->quality, item->item_id, -entry["intensifyLv"].toInt());
    };
    std::vector<Value> entries = Bag(player).entries().items();
    std::stable_sort(entries.begin(), entries.end(),
                     [&](const Value& a, const Value& b) { return sortKey(a) < sortKey(b); });
    player.own("bag").set("list", Value::array(std::move(entries)));
    return successReply({{"itemInfoArray", Bag(player).entries()}});
}

Value expandBag(Player& player) {
    const auto expansion = DataManager::getExpandBagByNum(player.number("bag_num"));
    refuseIf(!expansion, "背包已达上限");
    player.pay("gold", expansion->cost);
    player.add("bag_num", SLOTS_PER_PURCHASE);
    return result(1, "背包扩充成功");
}

// The player's first change of his career is free. In the new player's guide, every change is free until he
// has finished the step about careers, because the client repeats an interrupted step.
bool isCareerChangeFree(Player& player) {
    const bool isGuideStep = isInGuide(player) && !hasReached(player, CAREER_CHOSEN);
    return isGuideStep || player.number("career_id") == game::CareerData::NO_CAREER ||
           !player.own("role")["hasChanged"].toBool();
}

CareerPayment careerPaymentFor(Player& player) {
    return isCareerChangeFree(player)                 ? CareerPayment::Nothing
           : Bag(player).count(Item::CAREER_BOOK) > 0 ? CareerPayment::Book
                                                      : CareerPayment::Gold;
}

Value careerPriceReply(Player& player) {
    const CareerPayment payment = careerPaymentFor(player);
    const int number = payment == CareerPayment::Gold   ? CAREER_CHANGE_GOLD
                       : payment == CareerPayment::Book ? 1
                                                        : 0;
    return successReply({{"type", static_cast<int>(payment)}, {"num", number}});
}

Value changeCareer(Player& player, const Value& request) {
    const CareerPayment payment = careerPaymentFor(player);
    const int career = request["career_id"].toInt(),
              gold = payment == CareerPayment::Gold ? CAREER_CHANGE_GOLD : 0;
    refuseIf(career < 51 || career > 53 || career == player.number("career_id"), "无法转为该职业");
    player.pay("gold", gold);
    if (payment == CareerPayment::Book)
        Bag(player).remove(Item::CAREER_BOOK);
    // When a player has a career for the first time, he gets its first spell.
    if (const std::string spellMark = "taught" + std::to_string(career); !player.own("role").has(spellMark)) {
        player.own("role").set(spellMark, true);
        player.addCard(game::firstSpellOf(career), 1);
    }
    player.own("role").set("hasChanged", true);
    player.set("career_id", career);
    return successWith("gold", gold);
}

Value useBagItem(Player& player, const Value& request) {
    const Value stack = stackOf(player, request);
    refuseIf(stack.isNone(), OUTDATED_BAG_MESSAGE);
    return useItem(player, stack, request["num"].toInt());
}

Value repairWings(Player& player, const Value& request) {
    Value wings = Bag(player).find(request["tid"].toInt());
    refuseIf(wings["equip_type"].toInt() != game::OwnedItem::WINGS, OUTDATED_BAG_MESSAGE);
    const bool isLargeRepair = request["charge_type"].toInt() == RoleCmd::LARGE_REPAIR;
    player.pay("gold", isLargeRepair ? itemDataOf(wings)->repric2 : itemDataOf(wings)->repric1);
    wings.set("durable", wings["durable"].toInt() + (isLargeRepair ? 30 : 7));
    return {{"actionResult", result(1, "修理成功")},
            {"itemInfoArray", Value::array({wings})},
            {"userInfo", generalInfoOf(player)}};
}

void combineFragments(Player& player, const Value& request) {
    const auto fragment = itemDataOf(request);
    refuseIf(
        fragment->combine_card_id == 0 || !Bag(player).remove(fragment->item_id, fragment->combine_card_num),
        "碎片不足");
    player.addCard(fragment->combine_card_id, 1);
}

}  // namespace

void role(Server& server) {
    server.on.onEnter([&server](Player& player) { prepareBag(player, today(server)); });
    server.on(RoleCmd::OPEN_USER_BAG_ITEM,
              [&server](Player& player) { return bagReply(player, today(server)); });
    server.on(RoleCmd::SET_UP_ITEM, wearItem);
    server.on(RoleCmd::SET_DOWN_ITEM, takeOffItem);
    server.on(RoleCmd::SELL_ONE_ITEM, sellItem);
    server.on(RoleCmd::SORT_OUT, sortBag);
    server.on(RoleCmd::EXPAND_BAG, expandBag);
    server.on(RoleCmd::PRE_CHANGE, careerPriceReply);
    server.on(RoleCmd::CHANGE_CAREER, changeCareer);
    server.on(RoleCmd::USED_ITEM, useBagItem);
    server.on(RoleCmd::CHARGE_ITEM_TIME, repairWings);
    server.on(RoleCmd::COMBINE_CARD_PIECES, combineFragments);
}

}  // namespace localserver
