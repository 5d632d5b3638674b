// An article of the limited-time shop.
#pragma once

#include "engine/time/Timer.h"
#include "game/records/tower/TowerShopItemData.h"

namespace game {

struct LimitTimeItemData : TowerShopItemData {
    /// The old price and the new price.
    int op = 0;
    int np = 0;
    /// How many of this article all players together can still buy.
    int all_lim = 0;
    /// How many this player has already bought, and how many he can buy in total.
    int per_cur = 0;
    int per_max = 0;
    /// The id that the client sends when it buys the article.
    int sid = 0;
    /// The seconds until the player can buy the article again, at the moment of the reply.
    int coldtime = 0;
    /// The number of items that one purchase brings. No code reads this field.
    int give_num = 0;
    RECORD(LimitTimeItemData, (TowerShopItemData),
           (op, np, all_lim, per_cur, per_max, sid, coldtime, give_num))

    /// Returns the seconds since the client received this record. A row subtracts them from `coldtime`, so
    /// that its countdown doesn't start again when the row comes back into view.
    double secondsSinceReceived() const { return (engine::RealTime::now() - receivedAt) / 1000; }

private:
    double receivedAt = engine::RealTime::now();
};

}  // namespace game
