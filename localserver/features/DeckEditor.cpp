// The requests of the deck editor: to list, make, choose, fill, save and delete decks.
#include "engine/io/Digest.h"
#include "engine/text/Characters.h"
#include "game/net/cmd/CardSetCmd.h"
#include "localserver/Server.h"
#include "localserver/people/Names.h"
#include "localserver/player/Decks.h"
#include "localserver/player/Deeds.h"

namespace localserver {

using game::CardSetCmd;

namespace {

constexpr std::size_t MAX_DECK_NAME_LENGTH = 6;
constexpr const char* NO_SUCH_DECK_MESSAGE = "没有这个卡组";

// Returns the reply with this deck, or refuses the request if there is no such deck.
Value deckReply(const Value& deck) {
    refuseIf(deck.isNone(), NO_SUCH_DECK_MESSAGE);
    return successReply({{"currentKitInfoVO", deck}});
}

// Returns a checksum of all cards and their numbers. The client calculates the same one.
std::string digestOfCards(Player& player) {
    std::map<int, int> numbers;
    for (const Value& entry : ownedCards(player))
        numbers[entry["cid"].toInt()] = entry["num"].toInt();
    std::string text;
    for (const auto& [card, number] : numbers)
        text += std::to_string(card) + ":" + std::to_string(number) + "|";
    return md5(text);
}

// Sends the deck in use. If the checksum in `str` shows that the client's list of cards is old, sends all
// cards, too.
Value openEditor(Player& player, const Value& request) {
    Value answer = deckReply(deckInUse(player));
    if (request.has("str") && request["str"].toText() != digestOfCards(player))
        answer.set("cardInfoListVO", {{"listVO", ownedCards(player)}});
    return answer;
}

Value createDeck(Player& player, const Value& request) {
    const std::string name = typedText(request, "name");
    refuseIf(!isUsableName(name, MAX_DECK_NAME_LENGTH), "这个名字不能使用");
    for (const Value& deck : listedDecks(player))
        refuseIf(deck["kit_name"].text() == name, "重复的卡套名！");
    const Value deck = addDeck(player, name);
    refuseIf(deck.isNone(), "不能再创建卡组了");
    useDeck(player, deck);
    return deckReply(deck);
}

Value chooseDeck(Player& player, const Value& request) {
    const Value deck = deckById(player, request["kid"].toInt());
    if (!deck.isNone())
        useDeck(player, deck);
    return deckReply(deck);
}

Value deleteDeck(Player& player, int kid) {
    const Value decks = listedDecks(player);
    refuseIf(std::ranges::find(decks, deckById(player, kid)) == decks.end(), NO_SUCH_DECK_MESSAGE);
    refuseIf(decks.size() < 2, "至少保留一个卡组");
    removeDeck(player, kid);
    return deckReply(deckInUse(player));
}

Value fillAutomatically(Player& player, const Value& request) {
    const Value deck = deckById(player, request["kid"].toInt());
    if (!deck.isNone()) {
        fillDeck(player, deck, strongestCards(player));
        player.recordDeed(Deed::SavedDeck);
    }
    return deckReply(deck);
}

}  // namespace

void deckEditor(Server& server) {
    server.on(CardSetCmd::OPEN_CARD, openEditor);
    server.on(CardSetCmd::OPEN_KIT_LIST, [](Player& player) {
        return successReply({{"kitInfoVoArray", listedDecks(player)}});
    });
    server.on(CardSetCmd::CREATE_NEW_KIT, createDeck);
    server.on(CardSetCmd::ADD_CARD_TO_KIT, saveDeck);
    server.on(CardSetCmd::CHANGE_KIT, chooseDeck);
    server.on(CardSetCmd::DELETE_KIT, deleteDeck, "kid");
    server.on(CardSetCmd::AUTO_CHOOSE_CARD, fillAutomatically);
}

}  // namespace localserver
