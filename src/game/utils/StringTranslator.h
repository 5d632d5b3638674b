// Writes durations in the form in which the player reads them.
#pragma once

#include <cstdint>
#include <string>

namespace game {

class StringTranslator {
public:
    /// Returns "00:05:07" for 307 seconds. The hours also count whole days, as in "25:00:00".
    static std::string formatTime(std::int64_t seconds);
    /// Like formatTime(), but with the words for hours, minutes and seconds instead of colons.
    static std::string formatChinaTime(std::int64_t seconds);
};

}  // namespace game
