// Lists and counts in the objects that features keep of a player.
#pragma once

#include "engine/core/Value.h"

namespace localserver {

/// The array in this field, there from the first call on.
engine::Value listIn(engine::Value kept, std::string_view field);
/// The same for an object.
engine::Value objectIn(engine::Value kept, std::string_view field);
/// Adds to the number in this field, and gives the sum.
int addTo(engine::Value kept, std::string_view field, int amount = 1);

}  // namespace localserver
