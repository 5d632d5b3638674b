/*
 * Deals rows of reward cards after a dungeon, and lets the players turn them over. dealCards()
 * makes a row for each recipient, then giveRow() saves it in the player's data, gives him the
 * cards of his free flips at once and sends him the deal. Each later flipCard() checks the request
 * against this saved deal, marks a card as turned and shows the flip to the player and his
 * partner. Only a paid flip gives a reward at that moment. A simulated partner answers with a flip
 * of his own.
 */
#include "localserver/rooms/CardDraw.h"

#include <algorithm>

#include "engine/core/RandomGenerator.h"
#include "game/controls/Currency.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/CopyCmd.h"
#include "game/records/common/ItemData.h"
#include "game/records/copy/CardRollVO.h"
#include "game/records/copy/DungeonRules.h"
#include "game/records/room/RoomAction.h"
#include "localserver/people/PersonSet.h"
#include "localserver/people/SimulatedPlayers.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Rewards.h"

namespace localserver {

using game::CopyCmd;
using game::UnitRollVO;

namespace {

constexpr int SLOTS = game::CardRollVO::CARDS_PER_ROW, SECONDS_TO_FLIP = 7;
// The index is the number of extra cards already bought: the first costs 10, the fourth 40. The
// length of the list also limits how many a player can buy.
const std::vector<int> EXTRA_CARD_PRICES{10, 20, 30, 40};
/// A card with a fragment brings this number of fragments.
constexpr int FRAGMENTS_PER_DUNGEON_CARD = 10;

bool isCardFragment(int item) {
    const auto kind = game::DataManager::itemMap.find(item);
    return kind != game::DataManager::itemMap.end() && kind->second->combine_card_num > 0;
}

// The player's file keeps his last row of cards, as an object {key, row, paid, partner, partnerRow}. A card
// that has been turned over has a `slot`. The cards that the player wins with his free flips contain his name
// in `userName`.
Value savedDealOf(Player& player) {
    // Functions here call this repeatedly and change the result in place, because it refers to the
    // saved data itself.
    return player.own("draw");
}

Value cardFor(const game::DungeonReward& reward) {
    const auto card = make<UnitRollVO>();
    if (reward.isCard()) {
        card->type = UnitRollVO::CARD;
        card->cardId = reward.idOrAmount();
    } else if (reward.isItem()) {
        const bool isFragment = isCardFragment(reward.idOrAmount());
        // Fragments share their type with currencies, so giveReward() has to look at the item's id
        // to tell them apart.
        card->type = isFragment ? UnitRollVO::MONEY_OR_PIECES : UnitRollVO::ITEM;
        card->itemId = reward.idOrAmount();
        card->adwardNum = isFragment ? FRAGMENTS_PER_DUNGEON_CARD : 1;
    } else {
        card->type = reward.isSilver() ? UnitRollVO::SILVER : UnitRollVO::MONEY_OR_PIECES;
        card->itemId = Value(game::currencyPicture(reward.kind)).toInt();
        card->adwardNum = reward.idOrAmount();
    }
    return card->toObject();
}

void giveReward(Player& player, const Value& card) {
    const int type = card["type"].toInt();
    if (type == UnitRollVO::CARD)
        return addReward(player, "card", 1, card["cardId"].toInt());
    // Fragments must be caught before the search for a currency, because their cards have the type
    // MONEY_OR_PIECES too.
    if (const int item = card["itemId"].toInt(); type == UnitRollVO::ITEM || isCardFragment(item))
        return addReward(player, "item", isCardFragment(item) ? FRAGMENTS_PER_DUNGEON_CARD : 1, item);
    // For a currency, cardFor() stored the number of its picture in `itemId`. This finds the
    // currency again by that number.
    for (const game::Currency& currency : game::currencies())
        if (card["itemId"].toInt() == currency.item)
            addReward(player, currency.name, card["adwardNum"].toInt());
}

Value makeRow(const CardDeal& deal, const std::string& name, int freeFlips) {
    std::vector<Value> cards;
    // A short list of drops is repeated: two drops fill the slots as 0, 1, 0, 1 and so on. The
    // list must not be empty, which dealCards() ensures.
    for (int index = 0; index < SLOTS; ++index)
        cards.push_back(cardFor(game::DungeonReward(deal.drops[index % deal.drops.size()])));
    // The cards at the front become the player's wins. Without this shuffle, these are the first
    // drops of the deal.
    if (!deal.winsFirstDrops)
        std::ranges::shuffle(cards, randomGenerator());
    for (int index = 0; index < std::min(freeFlips, SLOTS); ++index)
        cards[index].set("userName", name);
    // Shuffle again, so that neither the position nor the id shows which cards the player wins.
    std::ranges::shuffle(cards, randomGenerator());
    // The ids are given after the last shuffle and start at 1, so they follow the final positions.
    for (int index = 0; index < SLOTS; ++index)
        cards[index].set("id", index + 1);
    return Value::array(std::move(cards));
}

bool isFreeFlip(const Value& card) {
    return !card["userName"].toText().empty();
}

// Returns cards that are still face down: those that the free flips win if `isFree` is true, otherwise the
// rest.
std::vector<Value> unturnedCards(const Value& row, bool isFree) {
    std::vector<Value> cards;
    for (const Value& card : row)
        if (!card.has("slot") && isFreeFlip(card) == isFree)
            cards.push_back(card);
    return cards;
}

int countTurnedCards(const Value& row) {
    return static_cast<int>(
        std::ranges::count_if(row.items(), [](const Value& card) { return card.has("slot"); }));
}

// The range is checked too, because flipCard() passes a number straight from the request.
bool isSlotFree(const Value& row, int slot) {
    return slot >= 0 && slot < SLOTS && std::ranges::none_of(row.items(), [&](const Value& card) {
               return card.has("slot") && card["slot"].toInt() == slot;
           });
}

Value flip(Value card, int slot, const std::string& name) {
    // This also marks the card in the saved row, since `card` refers to the same data. From then
    // on unturnedCards() leaves it out and its slot is taken.
    card.set("slot", slot);
    return {
        {"action", game::RoomAction::FLIPPED}, {"pos", card["id"]}, {"posTarget", slot}, {"userName", name}};
}

// After each card of the player, his simulated partner turns one over too.
void flipForPartner(Player& player, const SimulatedPlayer& partner) {
    // The key is remembered from now, because a new deal can replace the saved one during the
    // delay. The flip is then dropped.
    player.callLater(0.7, [&player, &partner, key = savedDealOf(player)["key"]] {
        const Value row = savedDealOf(player)["partnerRow"];
        const auto cardsToFlip = unturnedCards(row, true);
        if (savedDealOf(player)["key"] != key || cardsToFlip.empty())
            return;
        int slot = static_cast<int>(randomGenerator()() % SLOTS);
        // Starts at a random slot and tries the next ones, going from the last back to 0. This
        // ends, because a card that is still face down means that a slot is free.
        while (!isSlotFree(row, slot))
            slot = (slot + 1) % SLOTS;
        player.push(CopyCmd::COPY_PUSH_ACTION, flip(cardsToFlip.front(), slot, partner.name));
    });
}

void pushFlip(Server& server, Player& player, const Value& action) {
    const Value savedDeal = savedDealOf(player);
    player.push(CopyCmd::COPY_PUSH_ACTION, action);
    const Ref<Player> partner = server.players.byId(savedDeal["partner"].toInt());
    // A partner whose saved key differs has a newer deal, in which this flip would make no sense.
    if (partner && savedDealOf(*partner)["key"] == savedDeal["key"])
        partner->push(CopyCmd::COPY_PUSH_ACTION, action);
    else if (const SimulatedPlayer* simulated = simulatedPlayerById(savedDeal["partner"].toInt()))
        flipForPartner(player, *simulated);
}

// `roll` is a copy, because the numbers of flips and the friend field differ for each recipient.
void giveRow(Player& player, int freeFlips, game::CardRollVO roll) {
    // The partner is the other person in the deal, and stays 0 if the player is alone.
    int partner = 0;
    for (const auto& [id, row] : roll.unitRolls.members())
        if (Value(id).toInt() != player.id)
            partner = Value(id).toInt();
    Value savedDeal = savedDealOf(player);
    savedDeal.set("key", roll.awardKey);
    savedDeal.set("row", roll.unitRolls[std::to_string(player.id)]);
    savedDeal.set("paid", 0);
    savedDeal.set("partner", partner);
    savedDeal.set("partnerRow", roll.unitRolls[std::to_string(partner)]);
    // The free wins are given now, so the player has them even if he never turns a card over.
    // Flipping them later only reveals them.
    for (const Value& card : unturnedCards(savedDeal["row"], true))
        giveReward(player, card);
    roll.freeTimes = freeFlips;
    // A player can't buy more cards than his free flips leave: if two are left, he gets 2 extra
    // flips, not 4.
    roll.goldTimes = std::min<int>(std::ssize(EXTRA_CARD_PRICES), SLOTS - freeFlips);
    roll.is_friend = partner != 0 && !friendList(player).has(partner);
    player.push(CopyCmd::CARD_ROLL_ACTION, roll.toObject());
}

}  // namespace

void dealCards(Server& server, const CardDeal& deal) {
    if (deal.drops.empty())
        return;
    game::CardRollVO roll;
    roll.openTime = SECONDS_TO_FLIP;
    roll.openGold = EXTRA_CARD_PRICES;
    // All recipients share this key. It tells this deal from earlier ones, and shows whether two
    // partners are still in the same one.
    roll.awardKey = "draw" + std::to_string(randomGenerator()());
    roll.silver_extra = deal.extraSilver;
    // All rows must be complete before the first giveRow(), which saves the partner's row and
    // sends every row to the client. A recipient who isn't a player must be a simulated one.
    for (const auto& [person, freeFlips] : deal.recipients) {
        const Ref<Player> player = server.players.byId(person);
        const std::string name = player ? player->name() : simulatedPlayerById(person)->name;
        roll.unitRolls.set(std::to_string(person), makeRow(deal, name, freeFlips));
        roll.user_sex.set(name, player ? player->number("sex") : simulatedPlayerById(person)->sex);
    }
    for (const auto& [person, freeFlips] : deal.recipients)
        if (const Ref<Player> player = server.players.byId(person))
            giveRow(*player, freeFlips, roll);
}

void flipCard(Server& server, Player& player, const Value& request, bool isPaid) {
    Value savedDeal = savedDealOf(player);
    const int slot = request["x_pos"].toInt(), paidFlips = savedDeal["paid"].toInt();
    // A request that carries the key of an earlier deal is refused here.
    refuseIf(!savedDeal.has("key") || savedDeal["key"].toText() != request["x_key"].toText(), "翻牌已经结束");
    refuseIf(!isSlotFree(savedDeal["row"], slot), "这张牌已经翻开了");
    auto cards = unturnedCards(savedDeal["row"], !isPaid);
    // A free flip turns the very card that the request names, if it is one of the player's wins. A
    // paid flip ignores the id and draws at random from the other cards.
    if (!isPaid)
        std::erase_if(cards,
                      [&](const Value& card) { return card["id"].toInt() != request["x_id"].toInt(); });
    // This also keeps `paidFlips` within the price list for the next step. After two paid flips,
    // the third costs 30.
    refuseIf(cards.empty() || (isPaid && paidFlips >= std::ssize(EXTRA_CARD_PRICES)), "翻牌次数已用完");
    if (isPaid)
        player.pay("gold", EXTRA_CARD_PRICES[paidFlips]);
    const Value card = cards[randomGenerator()() % cards.size()];
    if (isPaid) {
        savedDeal.set("paid", paidFlips + 1);
        giveReward(player, card);
    }
    pushFlip(server, player, flip(card, slot, player.name()));
    // The count includes the card just turned, because flip() has already marked it in the saved
    // row.
    player.recordDeed(Deed::TurnedRewardCard, countTurnedCards(savedDeal["row"]));
}

}  // namespace localserver
