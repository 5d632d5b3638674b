// Numbers of the requests for the sky city. The push BattleFinishCmd::SKY_CITY_FINISH contains its rewards.
#pragma once

#include "game/net/Command.h"

namespace game {

struct SkyCityCmd {
    static constexpr int DEST = 21;
    static constexpr Command OPEN_SKYTOWER{DEST, 1};
    /// Enters an area.
    static constexpr Command OPEN_FORCEINFO{DEST, 2};
    static constexpr Command OPEN_FIGHT{DEST, 3};
    static constexpr Command END_FIGHT{DEST, 4};
    /// Pays to continue after a defeat.
    static constexpr Command BUG_REBORN{DEST, 5};
    /// Sweeps the area in which the player is. SkyForceData::force_exp says when he can do this.
    static constexpr Command RAIDS_PROC{DEST, 6};
};

}  // namespace game
