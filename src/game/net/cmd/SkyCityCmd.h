// The sky city. Its rewards are pushed as BattleFinishCmd::SKY_CITY_FINISH.
#pragma once

namespace game {

struct SkyCityCmd {
    static constexpr int DEST = 21;
    static constexpr int OPEN_SKYTOWER = 1;
    static constexpr int OPEN_FORCEINFO = 2;
    static constexpr int OPEN_FIGHT = 3;
    static constexpr int END_FIGHT = 4;
    static constexpr int BUG_REBORN = 5;
    static constexpr int RAIDS_PROC = 6;
};

}  // namespace game
