// What the server tells of the voyage.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct DisRSVO : engine::Record {
    enum Type { CURRENCY = 1, CARD, ITEM };

    int item_type = 0;
    /// Of the card or item
    int item_id = 0;
    /// Of the currency: its letter
    std::string sourc_type;
    int item_num = 0;
    RECORD(DisRSVO, (engine::Record), (item_type, item_id, sourc_type, item_num))
};

struct DisInfoVO : engine::Record {
    int begin_time = 0;
    int end_time = 0;
    int mygold = 0;
    /// In gold, for one exploration
    int pergold = 0;
    /// How deep the player has come
    int mypose = 0;
    int myscore = 0;
    /// Explorations that open each chest, what is in it, and 1 when it has been taken
    std::vector<int> payscore;
    std::vector<engine::Ref<DisRSVO>> payaward;
    std::vector<int> get_flag;
    /// One exploration wins one of these
    std::vector<engine::Ref<DisRSVO>> awardlist;
    /// Explorations so far
    int distime = 0;
    /// So many more cost silver
    int sil_time = 0;
    int sil_time_consume = 0;
    int mysilver = 0;
    RECORD(DisInfoVO, (engine::Record),
           (begin_time, end_time, mygold, pergold, mypose, myscore, payscore, payaward, get_flag, awardlist,
            distime, sil_time, sil_time_consume, mysilver))

    bool takesSilver() const { return sil_time > 0; }
};

}  // namespace game
