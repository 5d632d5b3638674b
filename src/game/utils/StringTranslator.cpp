/*
 * Both formats share one routine and differ only in the text after each number.
 */
#include "game/utils/StringTranslator.h"

#include <algorithm>

#include "game/utils/Hooks.h"

namespace game {

namespace {

std::string twoDigits(std::int64_t number) {
    return (number < 10 ? "0" : "") + std::to_string(number);
}

std::string formatDuration(std::int64_t seconds, const std::string& hourSuffix,
                           const std::string& minuteSuffix, const std::string& secondSuffix) {
    // A countdown that has run past its end shows zeros instead of negative numbers.
    seconds = std::max<std::int64_t>(seconds, 0);
    // Only minutes and seconds wrap at 60: 90061 seconds give 25, 01 and 01.
    return twoDigits(seconds / 3600) + hourSuffix + twoDigits(seconds / 60 % 60) + minuteSuffix +
           twoDigits(seconds % 60) + secondSuffix;
}

}  // namespace

std::string StringTranslator::formatTime(std::int64_t seconds) {
    return formatDuration(seconds, ":", ":", "");
}

std::string StringTranslator::formatChinaTime(std::int64_t seconds) {
    const auto& textFor = hooks().textFor;
    return formatDuration(seconds, textFor("wishingWell_shi"), textFor("wishingWell_fen"),
                          textFor("wishingWell_miao"));
}

}  // namespace game
