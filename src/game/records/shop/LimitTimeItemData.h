// An article of the sale against the clock.
#pragma once

#include "engine/time/Timer.h"
#include "game/records/tower/TowerShopItemData.h"

namespace game {

struct LimitTimeItemData : TowerShopItemData {
    /// The old price and the new one
    int op = 0;
    int np = 0;
    /// What is left for all players together
    int all_lim = 0;
    /// How many this player has bought, and may buy
    int per_cur = 0;
    int per_max = 0;
    /// What the purchase names
    int sid = 0;
    /// Seconds until he may buy it again
    int coldtime = 0;
    int give_num = 0;
    RECORD(LimitTimeItemData, (TowerShopItemData),
           (op, np, all_lim, per_cur, per_max, sid, coldtime, give_num))

    /// Seconds since the server told of it: a row that scrolls back into view does not begin its wait anew.
    double age() const { return (engine::RealTime::now() - heardAt) / 1000; }

private:
    double heardAt = engine::RealTime::now();
};

}  // namespace game
