// The player decomposes cards into experience and materials, and upgrades other cards with the experience. He
// can lock a card, so that he doesn't decompose it by mistake.
#include "engine/core/RandomGenerator.h"
#include "engine/text/Characters.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/alchemy/DecomposeRules.h"
#include "game/records/common/CardEvoGropressData.h"
#include "localserver/Server.h"
#include "localserver/player/Decks.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/SavedData.h"

namespace localserver {

using game::CardSetCmd;
using game::DataManager;

namespace {

// The probability that an upgrade also brings a part of the experience for the next upgrade.
constexpr double CRITICAL_UPGRADE_CHANCE = 0.15;

int experiencePoolOf(Player& player) {
    return player.own("alchemy")["pool"].toInt();
}

void addToExperiencePool(Player& player, int amount) {
    player.own("alchemy").set("pool", experiencePoolOf(player) + amount);
}

// Returns the experience that a card brings when it is decomposed, the experience that its upgrade needs, and
// the card that it becomes. All numbers are 0 if the table has no row for the card.
Ref<game::CardEvoGropressData> upgradeDataOf(int card) {
    const auto data = DataManager::getCardEvoGropressByID(card);
    return data ? data : make<game::CardEvoGropressData>();
}

// Returns the player's entry for the card whose `field` has this value, or none.
Value findCardEntry(Player& player, std::string_view field, int value) {
    for (const Value& entry : ownedCards(player))
        if (entry[field].toInt() == value)
            return entry;
    return {};
}

// Decomposing -----------------------------------------------------------------------------------------------

void refuseUnlessDecomposable(Player& player, int card, int copies) {
    refuseUnlessOwned(player, card, copies);
    const Value entry = findCardEntry(player, "cid", card);
    refuseIf(entry["locked"].toBool(), "此卡牌已经锁定，无法进行分解");
    refuseIf(game::isMaterialCard(card), "材料卡无法进行分解");
}

// Gives the materials that decomposed cards bring besides experience. All units bring soul dust; those of a
// higher quality also bring crystals, scrolls and cores. Spells and material cards bring nothing.
void giveMaterials(Player& player, const game::CardData& card, int copies) {
    if (card.isSkill || game::isMaterialCard(card.id))
        return;
    player.addItem(Item::SOUL_DUST, 30 * card.lv * copies);
    if (card.lv >= 3)
        player.addItem(Item::SOUL_CRYSTAL, (card.lv - 2) * copies);
    if (card.lv >= 4)
        player.addItem(Item::TRICK_SCROLL, copies);
    if (card.lv >= 5)
        player.addItem(Item::SOUL_CORE, copies);
}

// Decomposes the cards in `card_str`, such as "12,1|35,3": one copy of card 12 and three of card 35. If one
// card is refused, no card is decomposed.
Value decompose(Player& player, const Value& request) {
    std::map<int, int> copiesByCard;
    for (const std::string& piece : split(request["card_str"].toText(), '|')) {
        const std::vector<std::string> parts = split(piece, ',');
        refuseIf(parts.size() != 2 || Value(parts[1]).toInt() < 1 ||
                     !copiesByCard.emplace(Value(parts[0]).toInt(), Value(parts[1]).toInt()).second,
                 "请选择要分解的卡牌");
    }
    refuseIf(copiesByCard.size() > game::MAX_DECOMPOSED_CARDS, "最多同时分解6种卡牌");
    for (const auto& [card, copies] : copiesByCard)
        refuseUnlessDecomposable(player, card, copies);
    int experience = 0;
    for (const auto& [card, copies] : copiesByCard) {
        experience += upgradeDataOf(card)->add_exp * copies;
        player.addCard(card, -copies);
        giveMaterials(player, *DataManager::getCardByID(card), copies);
        player.recordDeed(Deed::DecomposedCard, DataManager::getCardByID(card)->lv, copies);
    }
    addToExperiencePool(player, experience);
    return successReply({{"exp_value", experience}});
}

// Decomposes all spare cards of some qualities at once, as copiesToFastDecompose() decides.
Value fastDecompose(Player& player, const Value& request) {
    const auto type = static_cast<game::FastDecomposeType>(request["type"].toInt());
    refuseIf(type != game::FastDecomposeType::Common && type != game::FastDecomposeType::Rare,
             "请先选择一种分解方式");
    Value changedEntries = Value::array();
    int experience = 0;
    for (Value entry : ownedCards(player)) {
        const auto card = make<game::CardItemData>();
        card->copy(DataManager::getCardByID(entry["cid"].toInt()).get());
        card->num = entry["num"].toInt();
        card->isLock = entry["locked"].toBool();
        if (const int copies = copiesToFastDecompose(*card, type)) {
            experience += upgradeDataOf(card->id)->add_exp * copies;
            entry.set("num", card->num - copies);
            changedEntries.append(entry);
            giveMaterials(player, *card, copies);
            player.recordDeed(Deed::DecomposedCard, card->lv, copies);
        }
    }
    refuseIf(changedEntries.isEmpty(), "没有可以分解的卡牌");
    addToExperiencePool(player, experience);
    return successReply({{"cardListVO", changedEntries}, {"exp_value", experience}});
}

// Upgrading -------------------------------------------------------------------------------------------------

// Returns how much less experience the next upgrade of a card costs after a critical upgrade, by card id.
Value upgradeBonuses(Player& player) {
    return objectIn(player.own("alchemy"), "headStarts");
}

int upgradeBonusOf(Player& player, int card) {
    return std::min(upgradeBonuses(player)[std::to_string(card)].toInt(), upgradeDataOf(card)->need_exp);
}

Value upgradeInfoOf(Player& player, int card) {
    Value prices = Value::array();
    prices.append({{"need", 0}});
    return {{"cid", card},
            {"exp", upgradeBonusOf(player, card)},
            {"max_exp", upgradeDataOf(card)->need_exp},
            {"expire", prices}};
}

void refuseUnlessUpgradable(Player& player, int card) {
    refuseUnlessOwned(player, card);
    refuseIf(upgradeDataOf(card)->next_cid == 0, "该卡牌不能升级");
}

Value upgradeInfoReply(Player& player, int card) {
    refuseUnlessUpgradable(player, card);
    return successReply({{"evolutionInfoVO", upgradeInfoOf(player, card)}});
}

Value upgrade(Player& player, const Value& request) {
    const int card = request["cid"].toInt();
    refuseUnlessUpgradable(player, card);
    const auto upgradeData = upgradeDataOf(card);
    const int price = upgradeData->need_exp - upgradeBonusOf(player, card);
    refuseIf(experiencePoolOf(player) < price, "经验储量不足");
    addToExperiencePool(player, -price);
    Value bonuses = upgradeBonuses(player);
    bonuses.set(std::to_string(card), 0);
    exchangeCard(player, card, upgradeData->next_cid);
    player.recordDeed(Deed::UpgradedCard, DataManager::getCardByID(upgradeData->next_cid)->grade);
    const int nextPrice = upgradeDataOf(upgradeData->next_cid)->need_exp;
    const bool isCritical =
        nextPrice > 0 && std::bernoulli_distribution(CRITICAL_UPGRADE_CHANCE)(randomGenerator());
    if (isCritical)
        bonuses.set(std::to_string(upgradeData->next_cid), nextPrice / 2);
    return successReply({{"evolutionInfoVO", upgradeInfoOf(player, upgradeData->next_cid)},
                         {"up_cid", upgradeData->next_cid},
                         {"flag", isCritical ? 1 : 0}});
}

// Locks or unlocks a card: "57:1" locks the card whose `tid` is 57, and "57:0" unlocks it.
void setLocked(Player& player, const Value& request) {
    const std::vector<std::string> parts = split(request["str"].toText(), ':');
    Value entry = parts.size() == 2 ? findCardEntry(player, "tid", Value(parts[0]).toInt()) : Value();
    refuseIf(entry.isNone(), "");
    entry.set("locked", parts[1] == "1" ? 1 : 0);
}

}  // namespace

void alchemy(Server& server) {
    server.on(CardSetCmd::OPEN_DECOMPOSE, [](Player& player) {
        return successReply({{"exp_value", experiencePoolOf(player)}});
    });
    server.on(CardSetCmd::CARD_EXP_DISPEL, decompose);
    server.on(CardSetCmd::FAST_DECOMPOSE, fastDecompose);
    server.on(CardSetCmd::GET_CARD_EVOLUTION, upgradeInfoReply, "cid");
    server.on(CardSetCmd::CARD_EVOLUTION, upgrade);
    server.on(CardSetCmd::LOCK_CARD, setLocked);
}

}  // namespace localserver
