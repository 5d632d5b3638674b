#include "game/modules/cardsManual/CardsManualController.h"

#include "engine/core/Event.h"

namespace game::cardsManual {

namespace {

// Page numbers by the id of the page's first card. The server's reply does not contain the number of the
// page.
const std::map<int, int> PAGE_BY_FIRST_CARD{{1, 1},      {208, 2},    {415, 3},    {622, 4},
                                            {829, 5},    {886, 6},    {955, 7},    {1067, 27},
                                            {11001, 51}, {12001, 52}, {13001, 53}, {14009, 54}};

}  // namespace

void CardsManualController::initialize() {
    view()->on("addedToStage", this, &CardsManualController::onShown);
    requestOn("openCollectionCardRequest", "open_collection_card");
    model()->on("openCollectionCardResult", this,
                [this](Event& event) { view()->setCardCollectionData(event.data); });
}

void CardsManualController::onShown() {
    const Value firstCard = view()->cardCollectionData()["cardListVO"][0][0];
    const auto page = PAGE_BY_FIRST_CARD.find(firstCard["cid"].toInt());
    model()->request("open_collection_card", {{"rid", page == PAGE_BY_FIRST_CARD.end() ? 1 : page->second}});
}

}  // namespace game::cardsManual
