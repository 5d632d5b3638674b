// One notice on the notice board.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct NoticeBoardVO : engine::Record {
    std::string title;
    /// The text, with markup.
    std::string notice_content;
    /// The date. The notice board doesn't show it.
    std::string notice_time;
    /// "1" for a new notice.
    std::string is_new;
    /// The position in the list: notices with smaller numbers come first.
    int order = 0;
    RECORD(NoticeBoardVO, (engine::Record), (title, notice_content, notice_time, is_new, order))
};

}  // namespace game
