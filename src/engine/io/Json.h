// Converts values to JSON text and back.
#pragma once

#include <optional>

#include "engine/core/Value.h"

namespace engine {

/// Returns nothing if the text is no valid JSON, or is nested too deeply.
std::optional<Value> parseJson(std::string_view text);
/// Records become objects, and dates become their milliseconds. Bytes, numbers that JSON can't express, and
/// parts that are nested too deeply become null.
std::string toJson(const Value& value);

}  // namespace engine
