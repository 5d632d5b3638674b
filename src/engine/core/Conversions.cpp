#include "engine/core/Conversions.h"

#include <charconv>
#include <cmath>
#include <limits>

namespace engine {

namespace {

constexpr std::string_view BLANKS = " \t\r\n";

std::string_view withoutLeadingBlanks(std::string_view text) {
    const std::size_t start = text.find_first_not_of(BLANKS);
    return start == std::string_view::npos ? std::string_view() : text.substr(start);
}

// Reads the number at the beginning of the text, which may begin with a plus sign. std::from_chars does not
// accept this sign. Returns the end of the number and the error in the same way as std::from_chars.
template <class Number>
std::from_chars_result readNumber(std::string_view text, Number& number) {
    const bool hasPlus = text.size() > 1 && text[0] == '+' && text[1] != '-';
    return std::from_chars(text.data() + hasPlus, text.data() + text.size(), number);
}

}  // namespace

std::int64_t truncateToInt64(double number) {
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
    std::int64_t number = 0;
    if (readNumber(text, number).ec == std::errc::result_out_of_range)
        return text[0] == '-' ? std::numeric_limits<std::int64_t>::min()
                              : std::numeric_limits<std::int64_t>::max();
    return number;
}

double leadingReal(std::string_view text) {
    text = withoutLeadingBlanks(text);
    double number = 0;
    const bool hasDigits = text.find_first_of("0123456789") < 3;
    if (!hasDigits || readNumber(text, number).ec != std::errc())
        return std::numeric_limits<double>::quiet_NaN();
    return number;
}

double wholeTextAsReal(std::string_view text) {
    text = withoutLeadingBlanks(text);
    if (text.empty())
        return 0;
    text = text.substr(0, text.find_last_not_of(BLANKS) + 1);
    double number = 0;
    const auto [end, error] = readNumber(text, number);
    const bool isWholeText = error == std::errc() && end == text.data() + text.size();
    return isWholeText ? number : std::numeric_limits<double>::quiet_NaN();
}

std::string shortestDecimal(double number) {
    if (std::isnan(number))
        return "NaN";
    if (std::isinf(number))
        return number < 0 ? "-Infinity" : "Infinity";
    char text[400];
    const bool isHuge = std::abs(number) >= 1e21;
    const auto format = isHuge ? std::chars_format::scientific : std::chars_format::fixed;
    const auto end = std::to_chars(text, text + sizeof text, number == 0 ? 0.0 : number, format).ptr;
    return std::string(text, end);
}

}  // namespace engine
