// The event that exchanges the points of turned cards.
#pragma once

namespace game {

struct FlipIntegralCmd {
    static constexpr int DEST = 24;
    static constexpr int OPEN_FLIPINTEGRAL = 46;
    static constexpr int GET_FLIPINTEGRAL = 47;
};

}  // namespace game
