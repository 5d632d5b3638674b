// The mysterious shop: up to five cards, each bought in a game of hands against its seller.
#pragma once

#include "game/base/Model.h"

namespace game::alchemy {

/// Raises "openSmeltingResult", "meltingFlashResult" and "meltingForceReflashResult" with the shop as it is now,
/// and "meltingCardResult" when a game has been played.
class SmeltingModel : public Model {
public:
    void initialize() override;

    /// The reply to the last game; an empty object before the first.
    Value fingerGuessData = Value::object({});
};

}  // namespace game::alchemy
