// An amount of gold that the player can buy with real money.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct PayData : engine::Record {
    int id = 0;
    /// The name of the product in the store. Its last part tells whether the product is the month card.
    std::string pay_id;
    /// The gold that the player buys.
    int pay_value = 0;
    /// The gold that the player gets in addition.
    int pay_give = 0;
    /// The price in real money.
    double pay_price = 0;
    /// 0 while the player has not bought any gold: his first purchase brings twice as much.
    int pay_first = 0;
    std::string pay_desc;
    /// Not used.
    double pay_usd = 0;
    /// Above 0 if the shop shows this offer.
    int pay_isDisplay = 0;
    /// The id of a larger offer, which a pop-up suggests before the first purchase; 0 for none.
    int pay_maxId = 0;
    int isMonthCard = 0;
    RECORD(PayData, (engine::Record),
           (id, pay_id, pay_value, pay_give, pay_price, pay_first, pay_desc, pay_usd, pay_isDisplay,
            pay_maxId, isMonthCard))
};

}  // namespace game
