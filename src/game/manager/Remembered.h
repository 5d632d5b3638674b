// Saves values on this device, separately for each character. This is for values that the server does not
// send again, such as the offer of a hero.
#pragma once

#include "engine/core/Value.h"

namespace game {

/// Returns a saved value, or none if nothing was saved.
engine::Value rememberedValue(std::string_view store, std::string_view key);
void remember(std::string_view store, std::string_view key, engine::Value value);

}  // namespace game
