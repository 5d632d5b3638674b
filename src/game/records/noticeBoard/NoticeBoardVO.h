// One notice of the server.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct NoticeBoardVO : engine::Record {
    std::string title;
    /// With markup
    std::string notice_content;
    std::string notice_time;
    /// "1" for a new one
    std::string is_new;
    /// Its place in the list, from the smallest on
    int order = 0;
    RECORD(NoticeBoardVO, (engine::Record), (title, notice_content, notice_time, is_new, order))
};

}  // namespace game
