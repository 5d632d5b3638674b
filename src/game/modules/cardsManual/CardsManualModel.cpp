/*
 * Registers the manual's request and answers each reply with the same event, so that listeners
 * also hear of a refusal, then without a value.
 */
#include "game/modules/cardsManual/CardsManualModel.h"

#include "game/net/cmd/CardSetCmd.h"

namespace game::cardsManual {

void CardsManualModel::initialize() {
    addService("open_collection_card", CardSetCmd::OPEN_COLLECTION_CARD,
               [this](const Reply& reply) {
                   dispatch("openCollectionCardResult", reply.accepted() ? reply.value : Value());
               },
               {.reloadService = "open_collection_card"});
}

}  // namespace game::cardsManual
