#include "localserver/rooms/CardDraw.h"

#include <algorithm>

#include "engine/core/Chance.h"
#include "game/controls/Currency.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/CopyCmd.h"
#include "game/records/common/ItemData.h"
#include "game/records/copy/CardRollVO.h"
#include "game/records/copy/DungeonRules.h"
#include "game/records/room/RoomAction.h"
#include "localserver/people/Others.h"
#include "localserver/people/People.h"
#include "localserver/player/Gifts.h"

namespace localserver {

using game::CopyCmd;
using game::UnitRollVO;

namespace {

constexpr int SLOTS = game::CardRollVO::SLOTS, SECONDS = 7;
const std::vector<int> PRICES{10, 20, 30, 40};
/// The number of fragments on a card. A player needs fifty fragments for a card, and each kind takes a slot
/// in his bag, so single fragments would be a bad reward.
constexpr int PIECES = 10;

bool isPiece(int item) {
    const auto kind = game::DataManager::itemMap.find(item);
    return kind != game::DataManager::itemMap.end() && kind->second->combine_card_num > 0;
}

// The player's file keeps his last row of cards, as an object {key, row, paid, partner, partnerRow}. A card
// that has been turned over has a `slot`. Those that the free flips win contain the player's name in
// `userName`.
Value drawOf(Player& player) {
    return player.own("draw");
}

Value unitOf(const game::Drop& drop) {
    const auto unit = make<UnitRollVO>();
    if (drop.isCard()) {
        unit->type = UnitRollVO::CARD;
        unit->cardId = drop.number();
    } else if (drop.isItem()) {
        const bool isMany = isPiece(drop.number());
        unit->type = isMany ? UnitRollVO::AMOUNT : UnitRollVO::ITEM;
        unit->itemId = drop.number();
        unit->adwardNum = isMany ? PIECES : 1;
    } else {
        unit->type = drop.isSilver() ? UnitRollVO::SILVER : UnitRollVO::AMOUNT;
        unit->itemId = Value(game::currencyPicture(drop.kind)).toInt();
        unit->adwardNum = drop.number();
    }
    return unit->toObject();
}

void grant(Player& player, const Value& unit) {
    const int type = unit["type"].toInt();
    if (type == UnitRollVO::CARD)
        return give(player, "card", 1, unit["cardId"].toInt());
    if (const int item = unit["itemId"].toInt(); type == UnitRollVO::ITEM || isPiece(item))
        return give(player, "item", isPiece(item) ? PIECES : 1, item);
    for (const game::Currency& currency : game::currencies())
        if (unit["itemId"].toText() == currency.picture)
            give(player, currency.name, unit["adwardNum"].toInt());
}

Value rowOf(const std::vector<std::string>& drops, const std::string& name, int freeFlips) {
    std::vector<Value> units;
    for (int place = 0; place < SLOTS; ++place)
        units.push_back(unitOf(game::Drop(drops[place % drops.size()])));
    std::ranges::shuffle(units, chance());
    for (int place = 0; place < std::min(freeFlips, SLOTS); ++place)
        units[place].set("userName", name);
    // Shuffle again, so that neither the position nor the id shows which cards the player wins.
    std::ranges::shuffle(units, chance());
    for (int place = 0; place < SLOTS; ++place)
        units[place].set("id", place + 1);
    return Value::array(std::move(units));
}

bool isWon(const Value& unit) {
    return !unit["userName"].toText().empty();
}

// The cards that have not been turned over yet: those that the free flips win, or the others.
std::vector<Value> faceDown(const Value& row, bool won) {
    std::vector<Value> units;
    for (const Value& unit : row)
        if (!unit.has("slot") && isWon(unit) == won)
            units.push_back(unit);
    return units;
}

bool isFree(const Value& row, int slot) {
    return slot >= 0 && slot < SLOTS && std::ranges::none_of(row.items(), [&](const Value& unit) {
               return unit.has("slot") && unit["slot"].toInt() == slot;
           });
}

Value flip(Value unit, int slot, const std::string& name) {
    unit.set("slot", slot);
    return Value::object({{"action", game::RoomAction::FLIPPED},
                          {"pos", unit["id"]},
                          {"posTarget", slot},
                          {"userName", name}});
}

// The server does not know when the client has laid out the cards. So a simulated partner turns over a card
// shortly after each card of the player.
void letPartnerFlip(Player& player, const Other& partner) {
    player.later(0.7, [&player, &partner, key = drawOf(player)["key"]] {
        const Value row = drawOf(player)["partnerRow"];
        const auto due = faceDown(row, true);
        if (drawOf(player)["key"] != key || due.empty())
            return;
        int slot = static_cast<int>(chance()() % SLOTS);
        while (!isFree(row, slot))
            slot = (slot + 1) % SLOTS;
        player.push(CopyCmd::PUSHDEST, CopyCmd::COPY_PUSH_ACTION, flip(due.front(), slot, partner.name));
    });
}

void show(Server& server, Player& player, const Value& action) {
    const Value draw = drawOf(player);
    player.push(CopyCmd::PUSHDEST, CopyCmd::COPY_PUSH_ACTION, action);
    const Ref<Player> partner = server.players.byId(draw["partner"].toInt());
    if (partner && drawOf(*partner)["key"] == draw["key"])
        partner->push(CopyCmd::PUSHDEST, CopyCmd::COPY_PUSH_ACTION, action);
    else if (const Other* other = otherById(draw["partner"].toInt()))
        letPartnerFlip(player, *other);
}

void handOut(Player& player, int freeFlips, game::CardRollVO roll) {
    int partner = 0;
    for (const auto& [id, row] : roll.unitRolls.members())
        if (Value(id).toInt() != player.id)
            partner = Value(id).toInt();
    Value draw = drawOf(player);
    draw.set("key", roll.awardKey);
    draw.set("row", roll.unitRolls[std::to_string(player.id)]);
    draw.set("paid", 0);
    draw.set("partner", partner);
    draw.set("partnerRow", roll.unitRolls[std::to_string(partner)]);
    for (const Value& unit : faceDown(draw["row"], true))
        grant(player, unit);
    roll.freeTimes = freeFlips;
    roll.goldTimes = std::min<int>(std::ssize(PRICES), SLOTS - freeFlips);
    roll.is_friend = partner != 0 && !friendList(player).has(partner);
    player.push(CopyCmd::COMMONDEST, CopyCmd::CARD_ROLL_ACTION, roll.toObject());
}

}  // namespace

void dealCards(Server& server, const DrawPlan& plan) {
    if (plan.drops.empty())
        return;
    game::CardRollVO roll;
    roll.openTime = SECONDS;
    roll.openGold = PRICES;
    roll.awardKey = "draw" + std::to_string(chance()());
    roll.silver_extra = plan.extraSilver;
    for (const auto& [person, freeFlips] : plan.hands) {
        const Ref<Player> player = server.players.byId(person);
        const std::string name = player ? player->name() : otherById(person)->name;
        roll.unitRolls.set(std::to_string(person), rowOf(plan.drops, name, freeFlips));
        roll.user_sex.set(name, player ? player->number("sex") : otherById(person)->sex);
    }
    for (const auto& [person, freeFlips] : plan.hands)
        if (const Ref<Player> player = server.players.byId(person))
            handOut(*player, freeFlips, roll);
}

Value flipCard(Server& server, Player& player, const Value& request, bool isPaid) {
    Value draw = drawOf(player);
    const int slot = request["x_pos"].toInt(), paid = draw["paid"].toInt();
    if (!draw.has("key") || draw["key"].toText() != request["x_key"].toText())
        return result(0, "翻牌已经结束");
    if (!isFree(draw["row"], slot))
        return result(0, "这张牌已经翻开了");
    auto units = faceDown(draw["row"], !isPaid);
    if (!isPaid)
        std::erase_if(units,
                      [&](const Value& unit) { return unit["id"].toInt() != request["x_id"].toInt(); });
    if (units.empty() || (isPaid && paid >= std::ssize(PRICES)))
        return result(0, "翻牌次数已用完");
    if (isPaid && !player.spend("gold", PRICES[paid]))
        return result(0, tooLittle("gold"));
    const Value unit = units[chance()() % units.size()];
    if (isPaid) {
        draw.set("paid", paid + 1);
        grant(player, unit);
    }
    show(server, player, flip(unit, slot, player.name()));
    return result(1);
}

}  // namespace localserver
