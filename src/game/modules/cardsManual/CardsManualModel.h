// Loads the pages of the manual from the server.
#pragma once

#include "game/base/Model.h"

namespace game::cardsManual {

/// Its service "open_collection_card" {rid} loads the page with this number. Then "openCollectionCardResult"
/// is raised with the reply, or with an empty value if the request failed.
class CardsManualModel : public Model {
public:
    void initialize() override;
};

}  // namespace game::cardsManual
