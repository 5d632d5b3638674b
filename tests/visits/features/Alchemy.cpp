/*
 * Prepares enough cards and items for every tab that the tour shows, and compares the client's
 * numbers with the server's after each random run. The client's copies are static or shared, so
 * the check can read them without an open window, but it must first ask for a new value and wait
 * for the answer.
 */
#include "game/controls/cards/CardModel.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/alchemy/AlchemyModel.h"
#include "game/modules/alchemy/decompose/DecomposeModel.h"
#include "visits/Visit.h"

namespace {

using game::Card;
using game::Item;

void giveSpareCards(localserver::Player& player) {
    for (const int card : {Card::SHU_SPEARMAN, Card::RATTAN_SOLDIER, Card::CROSSBOWMAN, Card::HARPIST,
                           Card::MA_CHAO, Card::GUAN_YU})
        player.addCard(card, 6);
    // The client's copy of this same field is compared in checkPoolAndLocks().
    player.own("alchemy").set("pool", 5000);
    // For the other tabs: a hero with the tokens to awaken him, a card to restore, and cards to smelt.
    for (const int card : {Card::ZHAO_YUN, Card::AWAKENED_ZHAO_YUN, Card::GOLD_TOKEN, Card::JADE_TOKEN})
        player.addCard(card, 6);
    player.addItem(Item::SOUL_DUST, 4000);
    player.addItem(Item::TRICK_SCROLL, 2);
}

void checkPoolAndLocks(Visitor& visitor) {
    // The check runs after every random run, whichever feature was played. If this module was
    // never registered, there is nothing to compare.
    if (!game::ModuleManager::getModuleByName("alchemy"))
        return;
    // Battles also bring experience for cards, but the client only learns the new amount when it shows a page
    // of alchemy. So request the new value.
    game::alchemy::AlchemyModel::pageModel<game::alchemy::DecomposeModel>().request("openDecompose");
    // The answer needs time to arrive. Without this wait, the comparison could still see the old
    // amount.
    visitor.passSeconds(1);
    EXPECT_EQ(game::alchemy::DecomposeModel::nowEvoExp, visitor.player().own("alchemy")["pool"].toInt());
    // Goes through the server's cards and looks each one up on the client. A card that the client
    // does not have is skipped, so only the locks of cards known to both are compared.
    const auto& store = game::CardModel::instance().cardMap;
    for (const engine::Value& entry : visitor.player().own("cards")["list"])
        if (const auto card = store.find(entry["cid"].toInt()); card != store.end()) {
            EXPECT_EQ(card->second->isLock, entry["locked"].toBool())
                << "the client must know whether this card is locked: " << card->first;
        }
}

const RegisteredVisit alchemy({.feature = "alchemy",
                               .prepare = giveSpareCards,
                               .tour =
                                   [](Visitor& visitor) {
                                       // Only the first entry has to name std::pair. It fixes the
                                       // type as two C strings, and the other entries are
                                       // converted to it.
                                       for (const auto& [tab, name] : {std::pair{"商店", "shop"},
                                                                       {"熔炼", "smelting"},
                                                                       {"激怒", "awakening"},
                                                                       {"复原", "restoring"}}) {
                                           visitor.tap(tab);
                                           visitor.savePicture(name);
                                       }
                                   },
                               .check = checkPoolAndLocks,
                               .tapSequences = {{"商店", "start0", "fingerGuess_1", "guessDone"}}});

}  // namespace
