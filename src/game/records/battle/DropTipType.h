// The cells of the board that light up while the player drags a card or the shovel.
#pragma once

namespace game {

struct DropTipType {
    /// The free cells into which the viewer's side can send soldiers.
    static constexpr int SEND_CARD = -1;
    /// All cells that soldiers can reach.
    static constexpr int UNLIMIT = 0;
    /// The cells of the enemy's units, and of the viewer's side.
    static constexpr int ENEMY_ARMY = 1;
    static constexpr int FRIEND_ARMY = 2;
    /// The cell of the enemy's general, and of the general on the viewer's side.
    static constexpr int ENEMY_USER = 3;
    static constexpr int FRIEND_USER = 4;
    /// The cells of all units.
    static constexpr int ALL_ARMY = 5;
    /// The cells of the viewer's own units, without those of his partner.
    static constexpr int OWN_ARMY = 6;
    /// The cells of SEND_CARD, and the free cells in the middle of the board, into which only walls can be
    /// sent.
    static constexpr int SEND_WALL_CARD = 7;
};

}  // namespace game
