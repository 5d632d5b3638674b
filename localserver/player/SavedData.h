// Functions for saved data, for example the objects that Player::own() returns.
#pragma once

#include "engine/core/Value.h"

namespace localserver {

/// Returns the array in this field. The first call creates it.
engine::Value listIn(engine::Value data, std::string_view field);
/// Returns the object in this field. The first call creates it.
engine::Value objectIn(engine::Value data, std::string_view field);
/// Adds `amount` to the number in this field, and returns the sum.
int addToField(engine::Value data, std::string_view field, int amount = 1);

}  // namespace localserver
