// The player's general and his bag: wearing, selling and using items, repairing wings, and changing the
// general's career.
#include <algorithm>

#include "game/manager/DataManager.h"
#include "game/net/cmd/RoleCmd.h"
#include "game/records/card/FirstSpell.h"
#include "game/records/common/OwnedItem.h"
#include "game/records/role/CareerPrice.h"
#include "game/records/role/RoleExpandBagData.h"
#include "localserver/Calendar.h"
#include "localserver/Server.h"
#include "localserver/campaign/Tutorial.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/ItemUses.h"

namespace localserver {

using Cmd = game::RoleCmd;
using game::CareerPrice;
using game::DataManager;

namespace {

constexpr const char* NO_SUCH_ITEM = "物品不存在";
constexpr int PLACES_A_PURCHASE = 5;
constexpr int RECRUIT = 50, CAREER_BOOK = 1111070, CAREER_IN_GOLD = 100;

constexpr std::pair<int, int> FIRST_BAG[] = {{1111018, 2}, {1111001, 2}, {1111019, 1}, {1111002, 1},
                                             {1111007, 1}, {1111071, 3}, {1111082, 5}, {1111107, 2},
                                             {1111110, 1}, {4000001, 20}};

Ref<game::ItemData> kindOf(const Value& entry) {
    return DataManager::getItemByID(entry["item_id"].toInt());
}

/// Returns the bag's entry that a request names. Returns none if the player wears the item, or has fewer
/// pieces than the request names.
Value stackOf(Player& player, const Value& request) {
    const Value entry = Bag(player).find(request["tid"].toInt());
    const int number = request["num"].toInt();
    return !isWorn(entry) && number > 0 && number <= entry["num"].toInt() ? entry : Value();
}

Value resultWith(std::string_view field, int amount) {
    Value answer = result(1);
    answer.set(field, amount);
    return answer;
}

// Worn wings lose one point a day. The points of all days since the last call are subtracted at once. This
// happens whenever the bag is opened, so before the player can change his wings.
void wearWings(Player& player, int today) {
    Value own = player.own("role");
    const int days = own.has("day") ? std::max(0, today - own["day"].toInt()) : 0;
    own.set("day", today);
    if (Value wings = Bag(player).worn(game::OwnedItem::WINGS); !wings.isNone())
        wings.set("durable", std::max(0, wings["durable"].toInt() - days));
}

// Gives a new player his first items, and updates the bag of a player who enters the game.
void greet(Player& player, int today) {
    if (!player.own("role").has("day"))
        for (const auto& [item, number] : FIRST_BAG)
            Bag(player).give(item, number);
    // In older files, bags have fewer slots.
    if (player.number("bag_num") < Bag::FIRST_PLACES)
        player.set("bag_num", Bag::FIRST_PLACES);
    wearWings(player, today);
}

Value open(Player& player, int today) {
    wearWings(player, today);
    return done({{"itemInfoArray", Bag(player).entries()}, {"userInfo", generalOf(player)}});
}

Value putOn(Player& player, const Value& request) {
    const Bag bag(player);
    Value piece = bag.find(request["tid"].toInt());
    const int place = piece["equip_type"].toInt();
    if (place == 0 || place != request["equip_type"].toInt() || isWorn(piece))
        return refused(NO_SUCH_ITEM);
    if (kindOf(piece)->use_level > player.number("level"))
        return refused("等级不足，无法装备");
    if (Value before = bag.worn(place); !before.isNone())
        before.set("is_on", 0);
    piece.set("is_on", 1);
    player.did(Deed::WoreItem, kindOf(piece)->quality);
    return done({{"userInfo", generalOf(player)}});
}

Value takeOff(Player& player, const Value& request) {
    const Bag bag(player);
    Value piece = bag.find(request["tid"].toInt());
    if (!isWorn(piece))
        return refused(NO_SUCH_ITEM);
    if (bag.room() == 0)
        return refused(Bag::FULL);
    piece.set("is_on", 0);
    return done({{"userInfo", generalOf(player)}});
}

Value sell(Player& player, const Value& request) {
    const Value stack = stackOf(player, request);
    if (stack.isNone())
        return result(0, NO_SUCH_ITEM);
    const int silver = Value(kindOf(stack)->sell_price * request["num"].toInt64()).toInt();
    Bag(player).takeFrom(stack, request["num"].toInt());
    player.add("silver", silver);
    return resultWith("silver", silver);
}

// Sorts the bag: equipment first, and within each type the best items first.
Value arrange(Player& player) {
    const auto rank = [](const Value& entry) {
        const auto kind = kindOf(entry);
        return std::tuple(kind->item_type, -kind->quality, kind->item_id, -entry["intensifyLv"].toInt());
    };
    std::vector<Value> entries = Bag(player).entries().items();
    std::stable_sort(entries.begin(), entries.end(),
                     [&](const Value& a, const Value& b) { return rank(a) < rank(b); });
    player.own("bag").set("list", Value::array(std::move(entries)));
    return done({{"itemInfoArray", Bag(player).entries()}});
}

Value expand(Player& player) {
    const auto offer = DataManager::getExpandBagByNum(player.number("bag_num"));
    if (!offer)
        return result(0, "背包已达上限");
    if (!player.spend("gold", offer->cost))
        return result(0, tooLittle("gold"));
    player.add("bag_num", PLACES_A_PURCHASE);
    return result(1, "背包扩充成功");
}

// The first change of the career is free. In the new player's guide, every change is free until this step is
// finished, because the client repeats an interrupted step.
bool changesForFree(Player& player) {
    const bool isFirstLesson = isBeingTaught(player) && !hasReached(player, CAREER_CHOSEN);
    return isFirstLesson || player.number("career_id") == RECRUIT ||
           !player.own("role")["hasChanged"].toBool();
}

CareerPrice careerPrice(Player& player) {
    return changesForFree(player)               ? CareerPrice::Nothing
           : Bag(player).count(CAREER_BOOK) > 0 ? CareerPrice::Book
                                                : CareerPrice::Gold;
}

Value tellCareerPrice(Player& player) {
    const CareerPrice price = careerPrice(player);
    const int number = price == CareerPrice::Gold ? CAREER_IN_GOLD : price == CareerPrice::Book ? 1 : 0;
    return done({{"type", static_cast<int>(price)}, {"num", number}});
}

Value changeCareer(Player& player, const Value& request) {
    const CareerPrice price = careerPrice(player);
    const int career = request["career_id"].toInt(), gold = price == CareerPrice::Gold ? CAREER_IN_GOLD : 0;
    if (career < 51 || career > 53 || career == player.number("career_id"))
        return result(0, "无法转为该职业");
    if (!player.spend("gold", gold))
        return result(0, tooLittle("gold"));
    if (price == CareerPrice::Book)
        Bag(player).take(CAREER_BOOK);
    // When a player has a career for the first time, he gets its first spell.
    if (const std::string lesson = "taught" + std::to_string(career); !player.own("role").has(lesson)) {
        player.own("role").set(lesson, true);
        player.addCard(game::firstSpellOf(career), 1);
    }
    player.own("role").set("hasChanged", true);
    player.set("career_id", career);
    return resultWith("gold", gold);
}

Value use(Player& player, const Value& request) {
    const Value stack = stackOf(player, request);
    return stack.isNone() ? refused(NO_SUCH_ITEM) : useItem(player, stack, request["num"].toInt());
}

Value repair(Player& player, const Value& request) {
    Value wings = Bag(player).find(request["tid"].toInt());
    if (wings["equip_type"].toInt() != game::OwnedItem::WINGS)
        return refused(NO_SUCH_ITEM);
    const bool isLarge = request["charge_type"].toInt() == 2;
    if (!player.spend("gold", isLarge ? kindOf(wings)->repric2 : kindOf(wings)->repric1))
        return refused(tooLittle("gold"));
    wings.set("durable", wings["durable"].toInt() + (isLarge ? 30 : 7));
    return Value::object({{"actionResult", result(1, "修理成功")},
                          {"itemInfoArray", Value::array({wings})},
                          {"userInfo", generalOf(player)}});
}

Value combine(Player& player, const Value& request) {
    const auto piece = kindOf(request);
    if (piece->combine_card_id == 0 || !Bag(player).take(piece->item_id, piece->combine_card_num))
        return result(0, "碎片不足");
    player.addCard(piece->combine_card_id, 1);
    return result(1);
}

}  // namespace

void role(Server& server) {
    server.on.enter([&server](Player& player) { greet(player, today(server)); });
    server.on(Cmd::DEST, Cmd::OPEN_USER_BAG_ITEM,
              [&server](Player& player) { return open(player, today(server)); });
    server.on(Cmd::DEST, Cmd::SET_UP_ITEM, putOn);
    server.on(Cmd::DEST, Cmd::SET_DOWN_ITEM, takeOff);
    server.on(Cmd::DEST, Cmd::SELL_ONE_ITEM, sell);
    server.on(Cmd::DEST, Cmd::SORT_OUT, arrange);
    server.on(Cmd::DEST, Cmd::EXPAND_BAG, expand);
    server.on(Cmd::DEST, Cmd::PRE_CHANGE, tellCareerPrice);
    server.on(Cmd::DEST, Cmd::CHANGE_CAREER, changeCareer);
    server.on(Cmd::DEST, Cmd::USED_ITEM, use);
    server.on(Cmd::DEST, Cmd::CHARGE_ITEM_TIME, repair);
    server.on(Cmd::DEST, Cmd::COMBINE_CARD_PIECES, combine);
}

}  // namespace localserver
