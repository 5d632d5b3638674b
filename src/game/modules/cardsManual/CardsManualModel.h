// Fetches the pages of the manual.
#pragma once

#include "game/base/Model.h"

namespace game::cardsManual {

/// "open_collection_card" {rid} raises "openCollectionCardResult": with the reply, or without when it failed.
class CardsManualModel : public Model {
public:
    void initialize() override;
};

}  // namespace game::cardsManual
