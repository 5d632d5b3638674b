/*
 * Converts between texts, doubles and integers, and answers input that does not fit with a limit,
 * NaN or 0. The functions that read text first skip leading blanks. Those for decimals then share
 * takeReal(), which also cuts what it has read off the view, so that the caller can inspect the
 * rest.
 */
#include "engine/core/Conversions.h"

#include <charconv>
#include <cmath>
#include <cstdlib>
#include <limits>

namespace engine {

namespace {

constexpr std::string_view BLANKS = " \t\r\n";

std::string_view withoutLeadingBlanks(std::string_view text) {
    const std::size_t start = text.find_first_not_of(BLANKS);
    return start == std::string_view::npos ? std::string_view() : text.substr(start);
}

// Reads the number at the beginning of the text, and removes it from the text. Returns NaN if there is no
// number, or if it is too large. Some phones have no std::from_chars() for decimals.
double takeReal(std::string_view& text) {
    // The copy gives strtod() its closing zero, and its characters exclude words such as "inf" and
    // hexadecimal numbers.
    const std::string number(text.substr(0, text.find_first_not_of("+-.0123456789eE")));
    char* end = nullptr;
    const double result = std::strtod(number.c_str(), &end);
    const auto length = static_cast<std::size_t>(end - number.c_str());
    text.remove_prefix(length);
    // The length tells "0" from a text without a number, as strtod() returns 0 for both. "1e999"
    // becomes infinite, and so NaN.
    return length > 0 && std::isfinite(result) ? result : std::numeric_limits<double>::quiet_NaN();
}

}  // namespace

std::int64_t truncateToInt64(double number) {
    // This is 2^63, which a double holds exactly, unlike the largest int64, 2^63 - 1. Hence >=
    // above, but < below, where -2^63 itself still fits.
    constexpr double limit = 9223372036854775808.0;
    if (std::isnan(number))
        return 0;
    if (number >= limit)
        return std::numeric_limits<std::int64_t>::max();
    if (number < -limit)
        return std::numeric_limits<std::int64_t>::min();
    return static_cast<std::int64_t>(number);
}

int clampToInt(std::int64_t number) {
    using Limits = std::numeric_limits<int>;
    if (number > Limits::max())
        return Limits::max();
    return number < Limits::min() ? Limits::min() : static_cast<int>(number);
}

std::int64_t leadingInteger(std::string_view text) {
    text = withoutLeadingBlanks(text);
    // std::from_chars() does not accept a plus sign.
    const bool hasPlus = text.size() > 1 && text[0] == '+' && text[1] != '-';
    std::int64_t number = 0;
    // "+5" is read from the 5 on. "+-5" keeps its plus, so nothing is read and the number stays 0.
    const auto result = std::from_chars(text.data() + hasPlus, text.data() + text.size(), number);
    if (result.ec == std::errc::result_out_of_range)
        return text[0] == '-' ? std::numeric_limits<std::int64_t>::min()
                              : std::numeric_limits<std::int64_t>::max();
    return number;
}

double leadingReal(std::string_view text) {
    text = withoutLeadingBlanks(text);
    return takeReal(text);
}

double wholeTextAsReal(std::string_view text) {
    text = withoutLeadingBlanks(text);
    if (text.empty())
        return 0;
    const double number = takeReal(text);
    return withoutLeadingBlanks(text).empty() ? number : std::numeric_limits<double>::quiet_NaN();
}

std::string shortestDecimal(double number) {
    if (std::isnan(number))
        return "NaN";
    if (std::isinf(number))
        return number < 0 ? "-Infinity" : "Infinity";
    // Enough for the smallest doubles, which take over 300 digits in fixed notation.
    char text[400];
    const bool isHuge = std::abs(number) >= 1e21;
    const auto format = isHuge ? std::chars_format::scientific : std::chars_format::fixed;
    // Comparing with 0 turns -0.0 into 0.0, so that "-0" never appears.
    const auto end = std::to_chars(text, text + sizeof text, number == 0 ? 0.0 : number, format).ptr;
    return std::string(text, end);
}

}  // namespace engine
