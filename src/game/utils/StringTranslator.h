// Durations as the player reads them.
#pragma once

#include <cstdint>
#include <string>

namespace game {

class StringTranslator {
public:
    /// "00:05:07" for 307 seconds. Hours go on beyond a day.
    static std::string formatTime(std::int64_t seconds);
    /// The same with the words for hours, minutes and seconds.
    static std::string formatChinaTime(std::int64_t seconds);
};

}  // namespace game
