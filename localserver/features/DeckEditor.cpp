// The requests of the deck editor: to list, make, choose, fill, save and delete decks.
#include "engine/io/Digest.h"
#include "engine/text/Characters.h"
#include "game/net/cmd/CardSetCmd.h"
#include "localserver/Server.h"
#include "localserver/people/Names.h"
#include "localserver/player/Decks.h"
#include "localserver/player/Deeds.h"

namespace localserver {

using Cmd = game::CardSetCmd;

namespace {

constexpr std::size_t LONGEST_NAME = 6;
constexpr const char* NO_SUCH_DECK = "没有这个卡组";

// Returns the reply with this deck, or the refusal if there is no such deck.
Value withDeck(const Value& deck) {
    return deck.isNone() ? refused(NO_SUCH_DECK) : done({{"currentKitInfoVO", deck}});
}

// Returns a checksum of all cards and their numbers. The client calculates the same one.
std::string digestOfCards(Player& player) {
    std::map<int, int> numbers;
    for (const Value& entry : holdings(player))
        numbers[entry["cid"].toInt()] = entry["num"].toInt();
    std::string text;
    for (const auto& [card, number] : numbers)
        text += std::to_string(card) + ":" + std::to_string(number) + "|";
    return md5(text);
}

// Sends the deck in use. If the checksum in `str` shows that the client's list of cards is old, sends all
// cards, too.
Value open(Player& player, const Value& request) {
    Value answer = withDeck(deckInUse(player));
    if (request.has("str") && request["str"].toText() != digestOfCards(player))
        answer.set("cardInfoListVO", Value::object({{"listVO", holdings(player)}}));
    return answer;
}

Value create(Player& player, const Value& request) {
    const std::string name = typedIn(request, "name");
    if (!isUsableName(name, LONGEST_NAME))
        return refused("这个名字不能使用");
    for (const Value& deck : ownDecks(player))
        if (deck["kit_name"].text() == name)
            return refused("重复的卡套名！");
    const Value deck = addDeck(player, name);
    if (deck.isNone())
        return refused("不能再创建卡组了");
    useDeck(player, deck);
    return withDeck(deck);
}

Value change(Player& player, const Value& request) {
    const Value deck = deckById(player, request["kid"].toInt());
    if (!deck.isNone())
        useDeck(player, deck);
    return withDeck(deck);
}

Value remove(Player& player, const Value& request) {
    const int kid = request["kid"].toInt();
    const Value own = ownDecks(player);
    if (std::ranges::find(own, deckById(player, kid)) == own.end())
        return refused(NO_SUCH_DECK);
    if (own.size() < 2)
        return refused("至少保留一个卡组");
    removeDeck(player, kid);
    return withDeck(deckInUse(player));
}

Value autoFill(Player& player, const Value& request) {
    const Value deck = deckById(player, request["kid"].toInt());
    if (!deck.isNone()) {
        fillDeck(player, deck, strongestCards(player));
        player.did(Deed::SavedDeck);
    }
    return withDeck(deck);
}

}  // namespace

void deckEditor(Server& server) {
    server.on(Cmd::DEST, Cmd::OPEN_CARD, open);
    server.on(Cmd::DEST, Cmd::OPEN_KIT_LIST, [](Player& player) {
        return done({{"kitInfoVoArray", ownDecks(player)}});
    });
    server.on(Cmd::DEST, Cmd::CREATE_NEW_KIT, create);
    server.on(Cmd::DEST, Cmd::ADD_CARD_TO_KIT, saveDeck);
    server.on(Cmd::DEST, Cmd::CHANGE_KIT, change);
    server.on(Cmd::DEST, Cmd::DELETE_KIT, remove);
    server.on(Cmd::DEST, Cmd::AUTO_CHOOSE_CARD, autoFill);
}

}  // namespace localserver
