// Numbers of the requests for saved battle reports. In SAVE and SHARE, an empty `rpt_key` means the report of
// the player's latest battle.
#pragma once

namespace game {

struct ReportCmd {
    static constexpr int DEST = 31;
    static constexpr int SAVE = 1;
    static constexpr int LIST = 2;
    static constexpr int DELETE = 3;
    static constexpr int SHARE = 4;
};

}  // namespace game
