// A battle that the player has saved.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct ReportData : engine::Record {
    std::string rpt_key;
    /// When, in the server's words
    std::string mtime;
    RECORD(ReportData, (engine::Record), (rpt_key, mtime))
};

}  // namespace game
