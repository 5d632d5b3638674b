// The player decomposes cards into experience and upgrades other cards with it. He can lock a card, so that
// he doesn't decompose it by mistake.
#include "engine/core/Chance.h"
#include "engine/text/Characters.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/alchemy/DecomposeRules.h"
#include "game/records/common/CardEvoGropressData.h"
#include "localserver/Server.h"
#include "localserver/player/Decks.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Kept.h"

namespace localserver {

using Cmd = game::CardSetCmd;
using game::DataManager;

namespace {

// The probability that an upgrade also brings a part of the experience for the next one.
constexpr double CRITICAL_CHANCE = 0.15;
constexpr const char* NOT_OWNED = "卡牌数量不足";

int poolOf(Player& player) {
    return player.own("alchemy")["pool"].toInt();
}

void addToPool(Player& player, int amount) {
    player.own("alchemy").set("pool", poolOf(player) + amount);
}

// Returns the experience that a card brings and needs. All its numbers are 0 if the table has no row for the
// card.
Ref<game::CardEvoGropressData> stepOf(int card) {
    const auto step = DataManager::getCardEvoGropressByID(card);
    return step ? step : make<game::CardEvoGropressData>();
}

// Returns the player's entry for the card whose `field` has this value, or none.
Value holdingWith(Player& player, std::string_view field, int value) {
    for (const Value& entry : holdings(player))
        if (entry[field].toInt() == value)
            return entry;
    return {};
}

// Decomposing -----------------------------------------------------------------------------------------------

std::string_view objectionTo(const Value& holding, int copies) {
    if (copies < 1 || copies > holding["num"].toInt())
        return NOT_OWNED;
    if (holding["locked"].toBool())
        return "此卡牌已经锁定，无法进行分解";
    return game::isMaterialCard(holding["cid"].toInt()) ? "材料卡无法进行分解" : "";
}

// Gives the materials that decomposed cards leave besides experience. All cards leave soul dust; cards of a
// higher quality also leave crystals, scrolls and cores. Spells and material cards leave nothing.
void giveRemains(Player& player, const game::CardData& card, int copies) {
    if (card.isSkill || game::isMaterialCard(card.id))
        return;
    player.addItem(1111061, 30 * card.lv * copies);
    if (card.lv >= 3)
        player.addItem(1111062, (card.lv - 2) * copies);
    if (card.lv >= 4)
        player.addItem(1111064, copies);
    if (card.lv >= 5)
        player.addItem(1111063, copies);
}

// Decomposes the cards in `card_str`, such as "12,1|35,3": one copy of card 12 and three of card 35. If one
// card is refused, all cards stay.
Value dissolve(Player& player, const Value& request) {
    std::map<int, int> taken;
    for (const std::string& piece : split(request["card_str"].toText(), '|')) {
        const std::vector<std::string> parts = split(piece, ',');
        if (parts.size() != 2 || !taken.emplace(Value(parts[0]).toInt(), Value(parts[1]).toInt()).second)
            return refused("请选择要分解的卡牌");
    }
    for (const auto& [card, copies] : taken)
        if (const auto objection = objectionTo(holdingWith(player, "cid", card), copies); !objection.empty())
            return refused(objection);
    int gain = 0;
    for (const auto& [card, copies] : taken) {
        gain += stepOf(card)->add_exp * copies;
        player.addCard(card, -copies);
        giveRemains(player, *DataManager::getCardByID(card), copies);
        player.did(Deed::DissolvedCard, DataManager::getCardByID(card)->lv, copies);
    }
    addToPool(player, gain);
    return done({{"exp_value", gain}});
}

// Decomposes all spare cards of some qualities at once. One or two copies of every card remain. The reply
// contains the new numbers, so no push for each card is necessary.
Value sweep(Player& player, const Value& request) {
    const auto type = static_cast<game::Sweep>(request["type"].toInt());
    if (type != game::Sweep::Common && type != game::Sweep::Rare)
        return refused("请先选择一种分解方式");
    Value changed = Value::array();
    int gain = 0;
    for (Value entry : holdings(player)) {
        const auto card = make<game::CardItemData>();
        card->copy(DataManager::getCardByID(entry["cid"].toInt()).get());
        card->num = entry["num"].toInt();
        card->isLock = entry["locked"].toBool();
        if (const int copies = copiesSwept(*card, type)) {
            gain += stepOf(card->id)->add_exp * copies;
            entry.set("num", card->num - copies);
            changed.append(entry);
            giveRemains(player, *card, copies);
            player.did(Deed::DissolvedCard, card->lv, copies);
        }
    }
    if (changed.isEmpty())
        return refused("没有可以分解的卡牌");
    addToPool(player, gain);
    return done({{"cardListVO", changed}, {"exp_value", gain}});
}

// Upgrading -------------------------------------------------------------------------------------------------

// Returns the experience that critical upgrades have added towards the next upgrade, by card id.
Value headStarts(Player& player) {
    return objectIn(player.own("alchemy"), "headStarts");
}

int headStartOf(Player& player, int card) {
    return std::min(headStarts(player)[std::to_string(card)].toInt(), stepOf(card)->need_exp);
}

Value progressOf(Player& player, int card) {
    Value prices = Value::array();
    prices.append(Value::object({{"need", 0}}));
    return Value::object({{"cid", card},
                          {"exp", headStartOf(player, card)},
                          {"max_exp", stepOf(card)->need_exp},
                          {"expire", prices}});
}

std::string_view objectionToUpgrade(Player& player, int card) {
    if (player.cards(card) < 1)
        return NOT_OWNED;
    return stepOf(card)->next_cid == 0 ? "该卡牌不能升级" : "";
}

Value progress(Player& player, const Value& request) {
    const int card = request["cid"].toInt();
    const auto objection = objectionToUpgrade(player, card);
    return objection.empty() ? done({{"evolutionInfoVO", progressOf(player, card)}}) : refused(objection);
}

Value upgrade(Player& player, const Value& request) {
    const int card = request["cid"].toInt();
    if (const auto objection = objectionToUpgrade(player, card); !objection.empty())
        return refused(objection);
    const auto step = stepOf(card);
    const int price = step->need_exp - headStartOf(player, card);
    if (poolOf(player) < price)
        return refused("经验储量不足");
    addToPool(player, -price);
    Value begun = headStarts(player);
    begun.set(std::to_string(card), 0);
    exchangeCard(player, card, step->next_cid);
    player.did(Deed::UpgradedCard, DataManager::getCardByID(step->next_cid)->grade);
    const int rest = stepOf(step->next_cid)->need_exp;
    const bool isCritical = rest > 0 && std::bernoulli_distribution(CRITICAL_CHANCE)(chance());
    if (isCritical)
        begun.set(std::to_string(step->next_cid), rest / 2);
    return done({{"evolutionInfoVO", progressOf(player, step->next_cid)},
                 {"up_cid", step->next_cid},
                 {"flag", isCritical ? 1 : 0}});
}

// Locks or unlocks a card: "57:1" locks the card whose `tid` is 57, and "57:0" unlocks it.
Value lock(Player& player, const Value& request) {
    const std::vector<std::string> parts = split(request["str"].toText(), ':');
    Value holding = parts.size() == 2 ? holdingWith(player, "tid", Value(parts[0]).toInt()) : Value();
    if (holding.isNone())
        return result(0);
    holding.set("locked", parts[1] == "1" ? 1 : 0);
    return result(1);
}

}  // namespace

void alchemy(Server& server) {
    server.on(Cmd::DEST, Cmd::OPEN_DECOMPOSE, [](Player& player) {
        return done({{"exp_value", poolOf(player)}});
    });
    server.on(Cmd::DEST, Cmd::CARD_EXP_DISPEL, dissolve);
    server.on(Cmd::DEST, Cmd::FAST_DECOMPOSE, sweep);
    server.on(Cmd::DEST, Cmd::GET_CARD_EVOLUTION, progress);
    server.on(Cmd::DEST, Cmd::CARD_EVOLUTION, upgrade);
    server.on(Cmd::DEST, Cmd::LOCK_CARD, lock);
}

}  // namespace localserver
