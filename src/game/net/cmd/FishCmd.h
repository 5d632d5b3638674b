// Numbers of the requests for the aquarium.
#pragma once

namespace game {

struct FishCmd {
    static constexpr int DEST = 24;

    static constexpr int FISH_BOX_LIST = 15;
    static constexpr int BUY_FISH = 16;
    static constexpr int SELL_FISH = 17;
    /// How many fish the player has bought today, and how much silver he has earned with them.
    static constexpr int CHECK_FISH_OUT = 18;
    static constexpr int FEED_SPEED_UP = 19;
    static constexpr int ONE_KEY_MATURE = 26;
};

}  // namespace game
