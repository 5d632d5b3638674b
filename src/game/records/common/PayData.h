// Gold that a player can buy.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct PayData : engine::Record {
    int id = 0;
    /// The name of the product in the store; its last part marks the month card
    std::string pay_id;
    int pay_value = 0;
    /// Comes on top
    int pay_give = 0;
    double pay_price = 0;
    int pay_first = 0;
    std::string pay_desc;
    double pay_usd = 0;
    int pay_isDisplay = 0;
    int pay_maxId = 0;
    int isMonthCard = 0;
    RECORD(PayData, (engine::Record),
           (id, pay_id, pay_value, pay_give, pay_price, pay_first, pay_desc, pay_usd, pay_isDisplay,
            pay_maxId, isMonthCard))
};

}  // namespace game
