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

using Cmd = game::CardSetCmd;
using game::DataManager;

namespace {

constexpr int RESTORING = 50;

// What it costs to awaken a card: tokens, which are cards, and money. `newCard` is the awakened card, or 0 if
// the card can't be awakened.
struct Awakening {
    struct Token {
        int card, number;
    };

    int becomes = 0;
    Token tokens[2];
    int honour = 0, silver = 0;
};

// Returns a copy of the card's data. Its `id` is 0 if there is no such card.
Ref<game::CardItemData> known(int card) {
    const auto found = DataManager::cardMap.find(card);
    const auto copy = make<game::CardItemData>();
    if (found != DataManager::cardMap.end())
        copy->copy(found->second.get());
    return copy;
}

// Returns the id of the same card in another form, in the same grade. `form` is a value of isWakeUp().
// Returns 0 if there is no such card, or if the card already has this form.
int otherFormOf(int id, std::string_view form) {
    const auto card = known(id);
    if (card->id == 0 || card->isWakeUp().empty() || card->isWakeUp() == form || game::isDemon(*card))
        return 0;
    for (const auto& [other, record] : DataManager::cardMap)
        if (record->sub_career == card->sub_career && record->grade == card->grade && !record->isSkill &&
            known(other)->isWakeUp() == form && !game::isDemon(*record))
            return other;
    return 0;
}

Awakening awakeningOf(int id) {
    const auto card = known(id);
    const bool isHero = card->isHero() == game::CardItemData::IS_HERO;
    return {
        .becomes = otherFormOf(id, game::CardItemData::IS_WAKE_UP),
        .tokens = {{isHero ? 19003 : 19001, card->lv}, {isHero ? 19004 : 19002, std::max(1, card->lv - 2)}},
        .honour = 2000 * card->lv,
        .silver = 20000 * card->lv};
}

Value figure(int number) {
    return Value::object({{"num", number}});
}

Value previewAwakening(Player& player, const Value& request) {
    const int card = request["cid"].toInt();
    const Awakening change = awakeningOf(card);
    if (player.cards(card) < 1 || change.becomes == 0)
        return refused("该卡牌不能激怒");
    Value needs = Value::array();
    for (const auto& [token, number] : change.tokens)
        needs.append(Value::object({{"cid", token}, {"num", number}}));
    return done({{"ncid", change.becomes},
                 {"needCardVO", needs},
                 {"needDataVO", Value::array({Value::array({figure(0), figure(change.honour)}),
                                              Value::array({figure(change.silver)})})}});
}

Value awaken(Player& player, const Value& request) {
    const int card = request["cid"].toInt();
    const Awakening change = awakeningOf(card);
    if (player.cards(card) < 1 || change.becomes == 0)
        return refused("该卡牌不能激怒");
    for (const auto& [token, number] : change.tokens)
        if (player.cards(token) < number)
            return refused("材料卡不足");
    if (player.number("sum_score") < change.honour)
        return refused(tooLittle("sum_score"));
    if (!player.spend("silver", change.silver))
        return refused(tooLittle("silver"));
    player.spend("sum_score", change.honour);
    for (const auto& [token, number] : change.tokens)
        player.addCard(token, -number);
    exchangeCard(player, card, change.becomes);
    player.did(Deed::AwakenedCard);
    return done({{"ncid", change.becomes}});
}

Value previewRestoring(Player& player, const Value& request) {
    const int card = request["cid"].toInt(), former = otherFormOf(card, game::CardItemData::NO_WAKE_UP);
    if (player.cards(card) < 1 || former == 0)
        return refused("该卡牌不能复原");
    return done({{"ncid", former}, {"needDataVO", Value::array({Value::array({figure(RESTORING)})})}});
}

Value restore(Player& player, const Value& request) {
    const int card = request["cid"].toInt(), former = otherFormOf(card, game::CardItemData::NO_WAKE_UP);
    if (player.cards(card) < 1 || former == 0)
        return refused("该卡牌不能复原");
    if (!player.spend("gold", RESTORING))
        return refused(tooLittle("gold"));
    exchangeCard(player, card, former);
    return done({{"ncid", former}});
}

}  // namespace

void awakening(Server& server) {
    server.on(Cmd::DEST, Cmd::GET_AWAKEN, previewAwakening);
    server.on(Cmd::DEST, Cmd::AWAKEN, awaken);
    server.on(Cmd::DEST, Cmd::CARD_REDUCTION, previewRestoring);
    server.on(Cmd::DEST, Cmd::CARD_REDUCTION_PRO, restore);
}

}  // namespace localserver
