// The squares of the board that light up while the player drags a card or the shovel.
#pragma once

namespace game {

struct DropTipType {
    /// The free squares on which the player's side can place units.
    static constexpr int SEND_CARD = -1;
    /// All squares except the two outer columns, in which the generals stand.
    static constexpr int UNLIMIT = 0;
    /// The squares of the enemy's units.
    static constexpr int ENEMY_ARMY = 1;
    /// The squares of the units on the player's side.
    static constexpr int FRIEND_ARMY = 2;
    /// The squares of the enemies' generals.
    static constexpr int ENEMY_USER = 3;
    /// The squares of the generals on the player's side.
    static constexpr int FRIEND_USER = 4;
    /// The squares of all units.
    static constexpr int ALL_ARMY = 5;
    /// The squares of the player's own units, without those of his partner.
    static constexpr int OWN_ARMY = 6;
    /// The squares of SEND_CARD, and the free squares in the middle of the board, on which only walls can be
    /// placed.
    static constexpr int SEND_WALL_CARD = 7;
};

}  // namespace game
