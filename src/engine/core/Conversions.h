// Conversions between numbers and texts. They accept every input.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

/// Removes the decimals: 2.7 becomes 2, and -2.7 becomes -2. A number that is too large or too small becomes
/// the nearest possible integer, and NaN becomes 0.
std::int64_t truncateToInt64(double number);
int clampToInt(std::int64_t number);
/// Returns the integer at the beginning of the text, or 0: "12,3" becomes 12, and "abc" becomes 0.
std::int64_t leadingInteger(std::string_view text);
/// Returns the number at the beginning of the text, or NaN: "1.5x" becomes 1.5.
double leadingReal(std::string_view text);
/// Like leadingReal(), but returns NaN if anything except blanks follows the number. Returns 0 for a blank
/// text.
double wholeTextAsReal(std::string_view text);
/// Returns the number as text, with only the decimals that it needs: "1.5", "3" or "0.1".
std::string shortestDecimal(double number);

}  // namespace engine
