// A report that the player has saved. A report is a battle that can be replayed.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct ReportData : engine::Record {
    /// The key with which the client asks for the report. Some servers use numbers instead of text.
    engine::Value rpt_key;
    /// When the player saved the report, as text.
    std::string mtime;
    RECORD(ReportData, (engine::Record), (rpt_key, mtime))
};

}  // namespace game
