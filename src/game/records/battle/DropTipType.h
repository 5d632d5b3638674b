// The squares of the board that light up while the player drags a card or the shovel.
#pragma once

namespace game {

struct DropTipType {
    /// The free squares on which the player's side can place units.
    static constexpr int SEND_CARD = -1;
    /// All squares except the two outer columns, in which the generals stand.
    static constexpr int UNLIMIT = 0;
    /// ENEMY_ARMY: the squares of the enemy's units. FRIEND_ARMY: those of the units on the player's side.
    static constexpr int ENEMY_ARMY = 1;
    static constexpr int FRIEND_ARMY = 2;
    /// ENEMY_USER: the squares of the enemies' generals. FRIEND_USER: those of the generals on the player's
    /// side.
    static constexpr int ENEMY_USER = 3;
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
