#include "localserver/player/Decks.h"

#include "game/controls/decks/CardSetModel.h"
#include "visits/Visit.h"

namespace {

// Compares the deck on the client with the deck on the server. They may differ while the client has unsaved
// changes.
void checkDeck(Visitor& visitor) {
    const game::CardSetModel& decks = game::CardSetModel::instance();
    if (!decks.currentKit || decks.isNeedSave)
        return;
    const engine::Value serverDeck = localserver::deckById(visitor.player(), decks.currentKit->kid);
    ASSERT_FALSE(serverDeck.isNone()) << "the server must have the deck that the client edits";
    std::map<int, int> onClient, onServer;
    for (const engine::Value& card : decks.kitCardCollection->items())
        onClient[card["id"].toInt()] += card["num"].toInt();
    for (const engine::Value& entry : serverDeck["kit_card"])
        onServer[entry["cid"].toInt()] += entry["num"].toInt();
    EXPECT_EQ(onClient, onServer)
        << "client and server must have the same cards in the deck (the keys are card ids)";
}

const RegisteredVisit decks({.feature = "CardSet", .check = checkDeck});

}  // namespace
