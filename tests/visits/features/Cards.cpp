/*
 * Compares the cards on the client with those on the server. Each side becomes a map from card id
 * to number, and the maps are compared whole, so a card that only one side lists fails too, even
 * with the number 0.
 */
#include "game/controls/cards/CardModel.h"
#include "visits/Visit.h"

namespace {

void checkCards(Visitor& visitor) {
    std::map<int, int> onClient, onServer;
    for (const auto& [id, card] : game::CardModel::instance().cardMap)
        onClient[id] = card->num;
    for (const engine::Value& entry : visitor.player().own("cards")["list"])
        onServer[entry["cid"].toInt()] = entry["num"].toInt();
    EXPECT_EQ(onClient, onServer)
        << "client and server must have the same number of each card (the keys are card ids)";
}

const RegisteredVisit cards({.feature = "main", .check = checkCards});

}  // namespace
