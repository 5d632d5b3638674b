// Numbers of the requests for the wishing well.
#pragma once

namespace game {

struct WishingCmd {
    static constexpr int DEST = 24;
    static constexpr int OPEN_WISH = 5;
    static constexpr int BEGIN_WISH = 6;
};

}  // namespace game
