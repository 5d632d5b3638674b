// Values as JSON text and back.
#pragma once

#include <optional>

#include "engine/core/Value.h"

namespace engine {

/// Nothing when the text is no JSON.
std::optional<Value> parseJson(std::string_view text);
/// Records become objects, dates their milliseconds, bytes and what JSON can't say null.
std::string toJson(const Value& value);

}  // namespace engine
