#include "game/utils/StringTranslator.h"

#include <algorithm>

#include "game/base/Hooks.h"

namespace game {

namespace {

std::string twoDigits(std::int64_t number) {
    return (number < 10 ? "0" : "") + std::to_string(number);
}

std::string join(std::int64_t seconds, const std::string& hour, const std::string& minute,
                 const std::string& second) {
    seconds = std::max<std::int64_t>(seconds, 0);
    return twoDigits(seconds / 3600) + hour + twoDigits(seconds / 60 % 60) + minute +
           twoDigits(seconds % 60) + second;
}

}  // namespace

std::string StringTranslator::formatTime(std::int64_t seconds) {
    return join(seconds, ":", ":", "");
}

std::string StringTranslator::formatChinaTime(std::int64_t seconds) {
    const auto& word = hooks().language;
    return join(seconds, word("wishingWell_shi"), word("wishingWell_fen"), word("wishingWell_miao"));
}

}  // namespace game
