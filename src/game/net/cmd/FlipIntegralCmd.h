// Numbers of the requests for the activity in which the player earns points with the cards that he turns over
// after a victory.
#pragma once

namespace game {

struct FlipIntegralCmd {
    static constexpr int DEST = 24;
    static constexpr int OPEN_FLIPINTEGRAL = 46;
    static constexpr int GET_FLIPINTEGRAL = 47;
};

}  // namespace game
