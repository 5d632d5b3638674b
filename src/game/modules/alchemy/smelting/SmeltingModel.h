// The mysterious shop. It offers up to five cards. To buy one, the player plays scissors, rock and paper
// against the seller.
#pragma once

#include "game/base/Model.h"

namespace game::alchemy {

/// Raises "openSmeltingResult", "meltingFlashResult" and "meltingForceReflashResult" with the shop's new
/// data. After a game it raises "meltingCardResult" with the result, or "meltingCardRefused" if the request
/// failed.
class SmeltingModel : public Model {
public:
    void initialize() override;

    /// The reply to the last game, or an empty object before the first game.
    Value fingerGuessData = Value::object({});
};

}  // namespace game::alchemy
