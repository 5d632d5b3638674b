// The number of the push that changes one of the player's cards.
#pragma once

namespace game {

struct CardPushCmd {
    static constexpr int DEST = 104;
    static constexpr int UPDATE_CARD = 100;
};

}  // namespace game
