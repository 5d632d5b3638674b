// Numbers of the requests about cards: decks, card packs, alchemy, and everything else that adds, changes or
// removes cards.
#pragma once

#include "game/net/Command.h"

namespace game {

struct CardSetCmd {
    static constexpr int DEST = 4;

    static constexpr Command INIT_CARD{DEST, 16};
    /// The player has seen a new card.
    static constexpr Command SET_STATUS{DEST, 22};

    // Decks
    static constexpr Command OPEN_CARD{DEST, 1};
    static constexpr Command OPEN_KIT_LIST{DEST, 2};
    static constexpr Command CREATE_NEW_KIT{DEST, 3};
    static constexpr Command ADD_CARD_TO_KIT{DEST, 4};
    static constexpr Command CHANGE_KIT{DEST, 5};
    static constexpr Command MOVE_OUT_KIT{DEST, 6};
    static constexpr Command DELETE_KIT{DEST, 7};
    static constexpr Command AUTO_CHOOSE_CARD{DEST, 19};
    static constexpr Command BOSS_CARD_SET{DEST, 70};

    // Packs and shops
    static constexpr Command TEAR_PACKAGE{DEST, 20};
    static constexpr Command OPEN_TEAR_PACKAGE{DEST, 21};
    /// The type of the usual card packs, in requests, replies and tearPackageItem.table.
    static constexpr int SHOP_PACK_TYPE = 1100;
    static constexpr Command GET_LOTTERY_INFO{DEST, 23};
    static constexpr Command BEGIN_LOTTERY{DEST, 24};
    static constexpr Command LOTTERY_PROC{DEST, 25};
    static constexpr Command BLUE_OPEN_SHOP{DEST, 29};
    static constexpr Command BLUE_BUY_SHOP{DEST, 30};
    static constexpr Command TEAR_TEN_PACKAGE{DEST, 31};
    static constexpr Command ACTIVITY_CARD_SHOP{DEST, 32};
    static constexpr Command ACTIVITY_CARD_BUY{DEST, 33};
    static constexpr Command CHANGE_CARD_LIST{DEST, 40};
    static constexpr Command CHANGE_CARD{DEST, 41};
    static constexpr Command UNDEAD_EXCHANGES{DEST, 64};
    static constexpr Command UNDEAD_OPEN_TEAR_PACKAGE{DEST, 65};
    static constexpr Command UNDEAD_TEAR_PACKAGE{DEST, 66};
    static constexpr Command UNDEAD_TEAR_TEN_PACKAGE{DEST, 67};

    // The collection and the card school
    static constexpr Command OPEN_COLLECTION_CARD{DEST, 26};
    static constexpr Command GET_CARD_COLLEGE{DEST, 34};
    static constexpr Command GET_SER_LIST{DEST, 35};
    static constexpr Command PUT_CARD_IN{DEST, 36};
    static constexpr Command GET_COLLEGE_AWARD_INFO{DEST, 37};
    /// The values of `can_get` and of `award_type` in the reply.
    enum SchoolReward { SCHOOL_REWARD_NOT_REACHED = 1, SCHOOL_REWARD_CLAIMABLE, SCHOOL_REWARD_CLAIMED };
    enum SchoolRewardType { SILVER_REWARD = 1, CARD_REWARD, ITEM_REWARD, GOLD_REWARD };
    static constexpr Command GET_COLLEGE_AWARD{DEST, 38};
    static constexpr Command BUILD_SET_AND_PUT{DEST, 39};
    static constexpr Command NEW_CARD_SET_UP{DEST, 44};

    // Alchemy: decompose, upgrade, lock, demonize (CARD_WAKE), restore (CARD_REDUCTION) and awaken cards
    static constexpr Command OPEN_DECOMPOSE{DEST, 10};
    static constexpr Command GET_CARD_EVOLUTION{DEST, 27};
    static constexpr Command CARD_EVOLUTION{DEST, 28};
    static constexpr Command GET_LOCK_CARD{DEST, 42};
    static constexpr Command LOCK_CARD{DEST, 43};
    static constexpr Command GET_CARD_WAKE{DEST, 45};
    static constexpr Command CARD_WAKE{DEST, 46};
    static constexpr Command CARD_REDUCTION{DEST, 47};
    static constexpr Command CARD_REDUCTION_PRO{DEST, 48};
    static constexpr Command GET_AWAKEN{DEST, 73};
    static constexpr Command AWAKEN{DEST, 74};
    static constexpr Command CARD_EXP_DISPEL{DEST, 58};
    static constexpr Command FAST_DECOMPOSE{DEST, 71};

    // The defence of a rank on the ladder
    static constexpr Command OPEN_DEFEND_KIT{DEST, 49};
    static constexpr Command OPEN_DEFEND_LIST{DEST, 50};
    static constexpr Command ADD_BUFF_TIME{DEST, 51};
    /// The values of `type` in this request.
    enum Blessing { ATTACK_BLESSING = 1, LIFE_BLESSING };
    static constexpr Command OPEN_SOLDIER_LIST{DEST, 52};
    static constexpr Command ADD_SOLDIER_POS{DEST, 53};
    static constexpr Command GET_SOLDIER_DATA{DEST, 54};
    static constexpr Command UP_HIRE_SOLDIER{DEST, 55};
    /// The values of `type` in this request.
    enum SoldierRequest { HIRE_SOLDIER = 1, TRAIN_SOLDIER };
    static constexpr Command SAVE_BATTLE_SOLDIER{DEST, 56};
    static constexpr Command GET_HIRE_CONSUME{DEST, 57};
};

}  // namespace game
