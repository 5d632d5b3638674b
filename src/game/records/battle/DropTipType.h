// Which cells of the board light up to take a card, or the shovel.
#pragma once

namespace game {

struct DropTipType {
    /// The free cells where the viewer's side sends its soldiers.
    static constexpr int SEND_CARD = -1;
    static constexpr int UNLIMIT = 0;
    static constexpr int ENEMY_ARMY = 1;
    static constexpr int FRIEND_ARMY = 2;
    static constexpr int ENEMY_USER = 3;
    static constexpr int FRIEND_USER = 4;
    static constexpr int ALL_ARMY = 5;
    /// The viewer's units without those of his partner.
    static constexpr int OWN_ARMY = 6;
    /// As SEND_CARD, and the free cells that only take walls.
    static constexpr int SEND_WALL_CARD = 7;
};

}  // namespace game
