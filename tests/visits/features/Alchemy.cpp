#include "game/controls/cards/CardModel.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/alchemy/decompose/DecomposeModel.h"
#include "visits/Visit.h"

namespace {

void giveSpareCards(localserver::Player& player) {
    for (const int card : {1, 11, 21, 61, 71, 141})
        player.addCard(card, 6);
    player.own("alchemy").set("pool", 5000);
}

void checkPoolAndLocks(Visitor& visitor) {
    if (!game::ModuleManager::getModuleByName("alchemy"))
        return;
    EXPECT_EQ(game::alchemy::DecomposeModel::nowEvoExp, visitor.player().own("alchemy")["pool"].toInt());
    const auto& store = game::CardModel::instance().cardMap;
    for (const engine::Value& entry : visitor.player().own("cards")["list"])
        if (const auto card = store.find(entry["cid"].toInt()); card != store.end()) {
            EXPECT_EQ(card->second->isLock, entry["locked"].toBool()) << "the lock of card " << card->first;
        }
}

const Visiting alchemy({.feature = "alchemy", .prepare = giveSpareCards, .check = checkPoolAndLocks});

}  // namespace
