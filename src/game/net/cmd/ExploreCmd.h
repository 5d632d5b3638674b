// Numbers of the requests for the voyage, an activity in which the player explores for rewards.
#pragma once

namespace game {

struct ExploreCmd {
    static constexpr int DEST = 24;
    static constexpr int OPEN_DISCOVERY = 10;
    static constexpr int DISCOVERY_PROC = 11;
    static constexpr int DISCOVERY_TEN_PROC = 12;
    static constexpr int GET_DIS_AWARD = 28;
};

}  // namespace game
