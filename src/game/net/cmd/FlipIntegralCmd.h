// Numbers of the requests for the activity in which cards that are turned over after a dungeon earn points.
#pragma once

namespace game {

struct FlipIntegralCmd {
    static constexpr int DEST = 24;
    static constexpr int OPEN_FLIPINTEGRAL = 46;
    static constexpr int GET_FLIPINTEGRAL = 47;
};

}  // namespace game
