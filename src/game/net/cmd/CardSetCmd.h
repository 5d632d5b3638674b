// Numbers of the requests about cards: decks, card packs, alchemy, and everything else that adds, changes or
// removes cards.
#pragma once

namespace game {

struct CardSetCmd {
    static constexpr int DEST = 4;

    static constexpr int INIT_CARD = 16;
    /// The player has seen a new card.
    static constexpr int SET_STATUS = 22;

    // Decks
    static constexpr int OPEN_CARD = 1;
    static constexpr int OPEN_KIT_LIST = 2;
    static constexpr int CREATE_NEW_KIT = 3;
    static constexpr int ADD_CARD_TO_KIT = 4;
    static constexpr int CHANGE_KIT = 5;
    static constexpr int MOVE_OUT_KIT = 6;
    static constexpr int DELETE_KIT = 7;
    static constexpr int AUTO_CHOOSE_CARD = 19;
    static constexpr int BOSS_CARD_SET = 70;

    // Packs and shops
    static constexpr int TEAR_PACKAGE = 20;
    static constexpr int OPEN_TEAR_PACKAGE = 21;
    static constexpr int GET_LOTTERY_INFO = 23;
    static constexpr int BEGIN_LOTTERY = 24;
    static constexpr int LOTTERY_PROC = 25;
    static constexpr int BLUE_OPEN_SHOP = 29;
    static constexpr int BLUE_BUY_SHOP = 30;
    static constexpr int TEAR_TEN_PACKAGE = 31;
    static constexpr int ACTIVITY_CARD_SHOP = 32;
    static constexpr int ACTIVITY_CARD_BUY = 33;
    static constexpr int CHANGE_CARD_LIST = 40;
    static constexpr int CHANGE_CARD = 41;
    static constexpr int UNDEAD_EXCHANGES = 64;
    static constexpr int UNDEAD_OPEN_TEAR_PACKAGE = 65;
    static constexpr int UNDEAD_TEAR_PACKAGE = 66;
    static constexpr int UNDEAD_TEAR_TEN_PACKAGE = 67;

    // The collection and the card school
    static constexpr int OPEN_COLLECTION_CARD = 26;
    static constexpr int GET_CARD_COLLEGE = 34;
    static constexpr int GET_SER_LIST = 35;
    static constexpr int PUT_CARD_IN = 36;
    static constexpr int GET_COLLEGE_AWARD_INFO = 37;
    static constexpr int GET_COLLEGE_AWARD = 38;
    static constexpr int BUILD_SET_AND_PUT = 39;
    static constexpr int NEW_CARD_SET_UP = 44;

    // Alchemy: decompose, upgrade, lock, demonize (CARD_WAKE), restore (CARD_REDUCTION) and awaken cards
    static constexpr int OPEN_DECOMPOSE = 10;
    static constexpr int GET_CARD_EVOLUTION = 27;
    static constexpr int CARD_EVOLUTION = 28;
    static constexpr int GET_LOCK_CARD = 42;
    static constexpr int LOCK_CARD = 43;
    static constexpr int GET_CARD_WAKE = 45;
    static constexpr int CARD_WAKE = 46;
    static constexpr int CARD_REDUCTION = 47;
    static constexpr int CARD_REDUCTION_PRO = 48;
    static constexpr int GET_AWAKEN = 73;
    static constexpr int AWAKEN = 74;
    static constexpr int CARD_EXP_DISPEL = 58;
    static constexpr int FAST_DECOMPOSE = 71;

    // The defence of a rank on the ladder
    static constexpr int OPEN_DEFEND_KIT = 49;
    static constexpr int OPEN_DEFEND_LIST = 50;
    static constexpr int ADD_BUFF_TIME = 51;
    static constexpr int OPEN_SOLDIER_LIST = 52;
    static constexpr int ADD_SOLDIER_POS = 53;
    static constexpr int GET_SOLDIER_DATA = 54;
    static constexpr int UP_HIRE_SOLDIER = 55;
    static constexpr int SAVE_BATTLE_SOLDIER = 56;
    static constexpr int GET_HIRE_CONSUME = 57;
};

}  // namespace game
