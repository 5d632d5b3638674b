// What the server does not tell again is kept on the device, for each player by himself.
//
//     remember("campaign", "hero", offer);
#pragma once

#include "engine/core/Value.h"

namespace game {

/// None when nothing is.
engine::Value remembered(std::string_view store, std::string_view what);
void remember(std::string_view store, std::string_view what, engine::Value value);

}  // namespace game
