#include "game/modules/cardsManual/CardsManualController.h"

#include "engine/core/Event.h"
#include "game/records/generated/CardsAndItems.h"

namespace game::cardsManual {

namespace {

// Page numbers by the id of the page's first card. The server's reply does not contain the number of the
// page. The ids without a name are of cards that only other servers have.
const std::map<int, int> PAGE_BY_FIRST_CARD{{Card::SHU_SPEARMAN, 1},
                                            {Card::WU_SAILOR, 2},
                                            {Card::WEI_FOOTMAN, 3},
                                            {Card::YELLOW_TURBAN, 4},
                                            {Card::ELF_ARCHER, 5},
                                            {886, 6},
                                            {955, 7},
                                            {1067, 27},
                                            {Card::BREAKING_SLASH, 51},
                                            {Card::SWEET_RAIN, 52},
                                            {Card::FIRE_ARROWS, 53},
                                            {14009, 54}};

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
