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
    /// Sweeps the area in which the player is. SkyForceData::force_exp says when he can do this.
    static constexpr int RAIDS_PROC = 6;
};

}  // namespace game
