#include "game/utils/StringTranslator.h"

#include <algorithm>

#include "game/base/Hooks.h"

namespace game {

namespace {

std::string twoDigits(std::int64_t number) {
    return (number < 10 ? "0" : "") + std::to_string(number);
}

std::string formatDuration(std::int64_t seconds, const std::string& hour, const std::string& minute,
                           const std::string& second) {
    seconds = std::max<std::int64_t>(seconds, 0);
    return twoDigits(seconds / 3600) + hour + twoDigits(seconds / 60 % 60) + minute +
           twoDigits(seconds % 60) + second;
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
