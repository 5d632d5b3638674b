// What can happen in a battle, one code for each step.
#pragma once

namespace game {

struct ActionStatus {
    // Steps that the client makes itself, of what comes between the blows.
    static constexpr int END_SEND_CARD = -5;
    static constexpr int CARD_LIST_INFO = -4;
    static constexpr int RESET_COUNT = -3;
    static constexpr int RESULT = -2;
    static constexpr int SWAP = -1;

    static constexpr int JOIN = 0;
    static constexpr int WALK = 1;
    static constexpr int ATTACK = 2;
    static constexpr int HIT = 3;
    static constexpr int BUFF = 4;
    static constexpr int HP_CHANGE = 5;
    static constexpr int AUTO_SKILL = 6;
    static constexpr int ACTIVE_SKILL = 7;
    static constexpr int REBIRTH = 8;
    static constexpr int SWAP_POS = 9;
    static constexpr int HALO = 10;
    static constexpr int REPULSE = 12;
    static constexpr int MULTI_ATTACK = 13;
    static constexpr int FLY = 14;
    static constexpr int BUFF_ROUND = 19;
    static constexpr int DISAPPEAR = 20;
    static constexpr int REMOVE_BUFF = 21;
    static constexpr int REMOVE_HALO = 22;
    static constexpr int REMOVE_ARMY = 23;
    static constexpr int ATTRIBUTE_CHANGE = 24;
    static constexpr int HIT_REFLEX = 25;
    static constexpr int ATTACK_REFLEX = 26;
    static constexpr int ADD_CARD = 27;
    static constexpr int UPDATE_CARD = 28;
    static constexpr int GUARDIAN_ANGEL = 29;
    static constexpr int ADD_DEAD_CARD = 30;
    static constexpr int TREAT = 31;
    static constexpr int REMOVE_DEAD_CARD = 32;
    static constexpr int TO_BONE = 33;
    static constexpr int TO_SOLDIER = 34;
    static constexpr int EFFECT = 99;
};

}  // namespace game
