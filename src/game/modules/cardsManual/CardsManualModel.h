// Loads the pages of the manual from the server.
#pragma once

#include "game/base/Model.h"

namespace game::cardsManual {

/// The service "open_collection_card" loads the page with the number `rid`. Then the model raises
/// "openCollectionCardResult" with the reply, or with an empty value if the request has failed.
class CardsManualModel : public Model {
public:
    void initialize() override;
};

}  // namespace game::cardsManual
