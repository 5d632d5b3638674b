// Awakens heroes and elites for tokens, honour and silver, and changes awakened cards back into their normal
// form for gold.
#include "game/controls/cards/CardFilter.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/card/CardItemData.h"
#include "localserver/Server.h"
#include "localserver/player/Decks.h"
#include "localserver/player/Deeds.h"

namespace localserver {

using game::CardSetCmd;
using game::DataManager;

namespace {

constexpr int RESTORING_PRICE = 50;

// What it costs to awaken a card: two kinds of tokens, honour and silver. The tokens are cards, too.
struct Awakening {
    struct Token {
        int card, number;
    };

    /// The awakened card.
    int newCard = 0;
    Token tokens[2];
    int honour = 0, silver = 0;
};

// Returns a copy of the card's data. Its `id` is 0 if there is no such card.
Ref<game::CardItemData> cardDataOf(int card) {
    const auto found = DataManager::cardMap.find(card);
    const auto copy = make<game::CardItemData>();
    if (found != DataManager::cardMap.end())
        copy->copy(found->second.get());
    return copy;
}

// Returns the id of the same card in another form, in the same grade. `form` is a value that isWakeUp() can
// return. Returns 0 if there is no such card, if the card already has this form, or if the card is a demon.
int otherFormOf(int id, std::string_view form) {
    const auto card = cardDataOf(id);
    if (card->id == 0 || card->isWakeUp().empty() || card->isWakeUp() == form || game::isDemon(*card))
        return 0;
    for (const auto& [otherId, record] : DataManager::cardMap)
        if (record->sub_career == card->sub_career && record->grade == card->grade && !record->isSkill &&
            cardDataOf(otherId)->isWakeUp() == form && !game::isDemon(*record))
            return otherId;
    return 0;
}

// Refuses the request if the card can't be awakened, or if the player does not own it.
Awakening awakeningOf(Player& player, int id) {
    const int newCard = otherFormOf(id, game::CardItemData::IS_WAKE_UP);
    refuseIf(newCard == 0, "该卡牌不能激怒");
    refuseUnlessOwned(player, id);
    const auto card = cardDataOf(id);
    const bool isHero = card->isHero() == game::CardItemData::IS_HERO;
    return {.newCard = newCard,
            .tokens = {{isHero ? Card::GOLD_TOKEN : Card::COPPER_TOKEN, card->lv},
                       {isHero ? Card::JADE_TOKEN : Card::SILVER_TOKEN, std::max(1, card->lv - 2)}},
            .honour = 2000 * card->lv,
            .silver = 20000 * card->lv};
}

// Returns the normal form of an awakened card. Refuses the request if there is none, or if the player does not
// own the card.
int normalFormOf(Player& player, int card) {
    const int normalForm = otherFormOf(card, game::CardItemData::NO_WAKE_UP);
    refuseIf(normalForm == 0, "该卡牌不能复原");
    refuseUnlessOwned(player, card);
    return normalForm;
}

Value amountObject(int amount) {
    return {{"num", amount}};
}

Value previewAwakening(Player& player, int card) {
    const Awakening awakening = awakeningOf(player, card);
    Value needs = Value::array();
    for (const auto& [token, number] : awakening.tokens)
        needs.append({{"cid", token}, {"num", number}});
    return successReply(
        {{"ncid", awakening.newCard},
         {"needCardVO", needs},
         {"needDataVO", Value::array({Value::array({amountObject(0), amountObject(awakening.honour)}),
                                      Value::array({amountObject(awakening.silver)})})}});
}

Value awaken(Player& player, const Value& request) {
    const int card = request["cid"].toInt();
    const Awakening awakening = awakeningOf(player, card);
    for (const auto& [token, number] : awakening.tokens)
        refuseIf(player.cardCount(token) < number, "材料卡不足");
    refuseIf(player.number("sum_score") < awakening.honour, notEnough("sum_score"));
    player.pay("silver", awakening.silver);
    player.spend("sum_score", awakening.honour);
    for (const auto& [token, number] : awakening.tokens)
        player.addCard(token, -number);
    exchangeCard(player, card, awakening.newCard);
    player.recordDeed(Deed::AwakenedCard);
    return successReply({{"ncid", awakening.newCard}});
}

Value previewRestoring(Player& player, const Value& request) {
    const int card = request["cid"].toInt(), normalForm = normalFormOf(player, card);
    return successReply({{"ncid", normalForm},
                         {"needDataVO", Value::array({Value::array({amountObject(RESTORING_PRICE)})})}});
}

Value restore(Player& player, const Value& request) {
    const int card = request["cid"].toInt(), normalForm = normalFormOf(player, card);
    player.pay("gold", RESTORING_PRICE);
    exchangeCard(player, card, normalForm);
    return successReply({{"ncid", normalForm}});
}

}  // namespace

void awakening(Server& server) {
    server.on(CardSetCmd::GET_AWAKEN, previewAwakening, "cid");
    server.on(CardSetCmd::AWAKEN, awaken);
    server.on(CardSetCmd::CARD_REDUCTION, previewRestoring);
    server.on(CardSetCmd::CARD_REDUCTION_PRO, restore);
}

}  // namespace localserver
