// Numbers of the requests for the sky city. The push BattleFinishCmd::SKY_CITY_FINISH contains its rewards.
#pragma once

namespace game {

struct SkyCityCmd {
    static constexpr int DEST = 21;
    static constexpr int OPEN_SKYTOWER = 1;
    /// Enters an area.
    static constexpr int OPEN_FORCEINFO = 2;
    static constexpr int OPEN_FIGHT = 3;
    static constexpr int END_FIGHT = 4;
    /// Pays to continue after a defeat.
    static constexpr int BUG_REBORN = 5;
    /// Sweeps an area that the player has completed before.
    static constexpr int RAIDS_PROC = 6;
};

}  // namespace game
