// The player's cards, and the card manual, which shows all cards that are neither awakened nor demons.
#include <set>

#include "game/controls/cards/CardFilter.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/CardSetCmd.h"
#include "localserver/Server.h"
#include "localserver/player/CardPacks.h"
#include "localserver/player/Decks.h"

namespace localserver {

using game::CardSetCmd;
using game::DataManager;

namespace {

constexpr std::size_t CARDS_PER_ROW = 6;

// Returns a page of the card manual: the cards of one army or career, in their first grade. They are sorted
// by id, because the client recognises a page by its first card.
Value manualPage(Player& player, const Value& request) {
    std::set<int> ownedSetTypes, ids;
    for (const Value& entry : ownedCards(player))
        ownedSetTypes.insert(DataManager::getCardByID(entry["cid"].toInt())->set_type);
    const game::CardFilter filter{.career = request["rid"].toInt()};
    for (const auto& [id, card] : DataManager::cardMap)
        if (card->grade == 1 && isOriginalForm(*card) && filter.accepts(*card))
            ids.insert(id);
    refuseIf(ids.empty(), "没有这一页");

    Value rows = Value::array();
    std::size_t listedCount = 0, ownedCount = 0;
    for (const int id : ids) {
        if (listedCount++ % CARDS_PER_ROW == 0)
            rows.append(Value::array());
        rows[rows.size() - 1].append({{"cid", id}});
        ownedCount += ownedSetTypes.contains(DataManager::getCardByID(id)->set_type);
    }
    return successReply({{"cardListVO", rows}, {"total", ownedCount * 100 / listedCount}});
}

}  // namespace

void cards(Server& server) {
    server.on(CardSetCmd::INIT_CARD, [](Player& player) {
        return successReply({{"cardInfoListVO", {{"listVO", ownedCards(player)}}}});
    });
    // The player has looked at a new card, so it is not marked as new any more.
    server.on(CardSetCmd::SET_STATUS, [](Player& player, const Value& request) {
        for (Value entry : ownedCards(player))
            if (entry["cid"] == request["cid"])
                entry.set("status", 0);
    });
    server.on(CardSetCmd::OPEN_COLLECTION_CARD, manualPage);
}

}  // namespace localserver
