// The codes for everything that can happen in a battle. A step of the battle has one of them as its `action`.
#pragma once

namespace game {

struct ActionStatus {
    // The client itself adds steps with the next five codes when the server pushes such a change. So the
    // change takes effect after all earlier steps.
    /// The time for playing cards is over.
    static constexpr int END_SEND_CARD = -5;
    /// The lists of cards in the hand and the graveyard have changed.
    static constexpr int CARD_LIST_INFO = -4;
    /// The countdown for playing cards ends and disappears from the screen.
    static constexpr int RESET_COUNT = -3;
    /// The battle has ended.
    static constexpr int RESULT = -2;
    /// The next turn begins. There is one such step for each player, with his cards.
    static constexpr int SWAP = -1;

    /// A unit enters the board.
    static constexpr int JOIN = 0;
    static constexpr int WALK = 1;
    static constexpr int ATTACK = 2;
    static constexpr int HIT = 3;
    static constexpr int BUFF = 4;
    /// Life is lost or gained without an attack.
    static constexpr int HP_CHANGE = 5;
    static constexpr int AUTO_SKILL = 6;
    /// A spell that a player has cast.
    static constexpr int ACTIVE_SKILL = 7;
    static constexpr int REBIRTH = 8;
    static constexpr int SWAP_POS = 9;
    /// The unit gets a buff that lasts until REMOVE_HALO.
    static constexpr int HALO = 10;
    /// The unit is hit and pushed back.
    static constexpr int REPULSE = 12;
    static constexpr int MULTI_ATTACK = 13;
    static constexpr int FLY = 14;
    /// Every buff of the unit loses one of its remaining rounds.
    static constexpr int BUFF_ROUND = 19;
    static constexpr int DISAPPEAR = 20;
    static constexpr int REMOVE_BUFF = 21;
    static constexpr int REMOVE_HALO = 22;
    static constexpr int REMOVE_ARMY = 23;
    static constexpr int ATTRIBUTE_CHANGE = 24;
    /// A reflected spell hits a unit.
    static constexpr int HIT_REFLEX = 25;
    /// A unit reflects a spell.
    static constexpr int ATTACK_REFLEX = 26;
    /// A card comes into the hand.
    static constexpr int ADD_CARD = 27;
    /// The number of rounds that a card waits in the hand changes.
    static constexpr int UPDATE_CARD = 28;
    /// Removes the harmful buffs of a unit.
    static constexpr int GUARDIAN_ANGEL = 29;
    /// A card goes into the graveyard.
    static constexpr int ADD_DEAD_CARD = 30;
    static constexpr int TREAT = 31;
    /// A card leaves the graveyard.
    static constexpr int REMOVE_DEAD_CARD = 32;
    /// A unit turns into bones.
    static constexpr int TO_BONE = 33;
    /// Bones turn into a unit again.
    static constexpr int TO_SOLDIER = 34;
    /// Shows a picture and changes nothing.
    static constexpr int EFFECT = 99;
};

}  // namespace game
