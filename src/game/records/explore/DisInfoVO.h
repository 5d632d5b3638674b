// The state of the voyage, as the server sends it.
#pragma once

#include "engine/core/Record.h"

namespace game {

/// A reward of the voyage.
struct DisRSVO : engine::Record {
    enum Type { CURRENCY = 1, CARD, ITEM };

    int item_type = 0;
    /// The id of the card or item.
    int item_id = 0;
    /// The code of the currency.
    std::string sourc_type;
    int item_num = 0;
    RECORD(DisRSVO, (engine::Record), (item_type, item_id, sourc_type, item_num))
};

/// The voyage: the player explores islands, and the number of explorations opens chests.
struct DisInfoVO : engine::Record {
    /// `begin_time`, `end_time` and `mysilver` are not used.
    int begin_time = 0;
    int end_time = 0;
    int mygold = 0;
    /// The price in gold of one exploration.
    int pergold = 0;
    /// `mypose` and `myscore` are not used.
    int mypose = 0;
    int myscore = 0;
    /// The chests. Each list has one entry for each chest:
    /// - `payscore`: how many explorations open the chest
    /// - `payaward`: its content
    /// - `get_flag`: 1 after the player has taken the content
    std::vector<int> payscore;
    std::vector<engine::Ref<DisRSVO>> payaward;
    std::vector<int> get_flag;
    /// The rewards that one exploration can bring.
    std::vector<engine::Ref<DisRSVO>> awardlist;
    /// The number of explorations until now.
    int distime = 0;
    /// The number of explorations that the player can still pay with silver.
    int sil_time = 0;
    /// The price in silver of one exploration.
    int sil_time_consume = 0;
    int mysilver = 0;
    RECORD(DisInfoVO, (engine::Record),
           (begin_time, end_time, mygold, pergold, mypose, myscore, payscore, payaward, get_flag, awardlist,
            distime, sil_time, sil_time_consume, mysilver))

    /// Returns whether the next exploration costs silver. Otherwise it costs gold.
    bool costsSilver() const { return sil_time > 0; }
};

}  // namespace game
