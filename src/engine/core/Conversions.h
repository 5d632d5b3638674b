// All conversions between numbers and texts. They accept every input.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

/// Truncates toward zero and saturates; NaN gives 0.
std::int64_t cut(double number);
int clampToInt(std::int64_t number);
/// "12,3" gives 12, "abc" 0.
std::int64_t leadingInteger(std::string_view text);
/// "1.5x" gives 1.5; NaN when the text does not begin with a number.
double leadingReal(std::string_view text);
/// The number that the whole text spells, blanks around it aside; 0 for a blank text, else NaN.
double wholeNumber(std::string_view text);
/// Without trailing zeros: 1.5, 3, 0.1.
std::string shortestDecimal(double number);

}  // namespace engine
