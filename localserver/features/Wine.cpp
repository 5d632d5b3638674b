// An activity in which topping up gives the player wine. A certain amount of wine earns an item, and after
// the activity some gold on each of five days.
#include "game/manager/DataManager.h"
#include "game/net/cmd/MidasTouchCmd.h"
#include "game/records/midasTouch/MidasTouchData.h"
#include "localserver/Activities.h"
#include "localserver/Calendar.h"
#include "localserver/Server.h"
#include "localserver/player/Payments.h"

namespace localserver {

using game::DataManager;
using game::MidasTouchCmd;

namespace {

constexpr int WINE = 23, DAYS_OF_GOLD = 5;

class Cellar {
public:
    Cellar(const Server& server, const Season& season, Player& player)
        : server(server), season(season), player(player), kept(season.of(player)) {}

    Value show() {
        Value tiers = Value::array();
        for (const auto& [id, tier] : DataManager::midasTouchMap)
            tiers.append(Value::object(
                {{"flag", flagOf(*tier)}, {"gold_num", tier->gold_num}, {"gold_reward", goldOf(*tier)}}));
        return done(
            {{"midasTouchVO", Value::object({{"gold", wine()},
                                             {"mtype", season.isRunning() ? MidasTouchCmd::RUNNING : 2},
                                             {"award_type", isGoldDue() ? 1 : 0},
                                             {"day", daysLeft()},
                                             {"awardList", tiers}})}});
    }

    Value claimGift(int wanted) {
        for (const auto& [id, tier] : DataManager::midasTouchMap) {
            if (tier->gold_num != wanted)
                continue;
            const int flag = flagOf(*tier);
            if (flag != MidasTouchCmd::DUE)
                return result(0, flag == MidasTouchCmd::TAKEN ? "这份奖励已经领取" : "酒水还不够");
            kept.set(std::to_string(wanted), true);
            player.addItem(tier->card_id, tier->card_num);
            return result(1, "领取成功");
        }
        return result(0, "没有这份奖励");
    }

    bool hasBrewed() const { return dailyGold() > 0; }

    Unclaimed unclaimed() const {
        Unclaimed unclaimed{"酿酒大师", "上次酿造的酒水还有{}份奖励没有领取，现已全部发放。"};
        for (const auto& [id, tier] : DataManager::midasTouchMap)
            if (wine() >= tier->gold_num && !kept.has(std::to_string(tier->gold_num)))
                unclaimed.add(Value::array({gift("item", tier->card_num, tier->card_id)}));
        if (dailyGold() > 0)
            for (int day = daysClaimed(); day < DAYS_OF_GOLD; ++day)
                unclaimed.add(Value::array({gift("G", dailyGold())}));
        return unclaimed;
    }

    Value claimGold() {
        if (!isGoldDue())
            return result(0, dailyGold() == 0 ? "您没有酿造酒水" : "今日的元宝已经领取");
        kept.set("days", daysClaimed() + 1);
        kept.set("lastDay", today(server));
        player.add("gold", dailyGold());
        Value answer = result(1);
        answer.set("gold", dailyGold());
        return answer;
    }

private:
    int wine() const { return paidDuring(season, player); }
    // Returns the gold that this amount of wine brings each day. In the table, a code for the picture of gold
    // follows the number.
    static int goldOf(const game::MidasTouchData& tier) { return Value(tier.goldReward).toInt(); }

    int flagOf(const game::MidasTouchData& tier) const {
        if (kept.has(std::to_string(tier.gold_num)))
            return MidasTouchCmd::TAKEN;
        return season.isListed() && wine() >= tier.gold_num ? MidasTouchCmd::DUE : MidasTouchCmd::NOT_REACHED;
    }
    int dailyGold() const {
        int gold = 0;
        for (const auto& [id, tier] : DataManager::midasTouchMap)
            if (wine() >= tier->gold_num)
                gold = goldOf(*tier);
        return gold;
    }
    bool isGoldDue() const {
        return season.isOver() && dailyGold() > 0 && kept["lastDay"].toInt() != today(server);
    }
    /// Returns on how many days the player has claimed his gold. Older files contain only the day of the last
    /// claim. There, the number is calculated from this day.
    int daysClaimed() const {
        return kept.has("lastDay") && !kept.has("days")
                   ? kept["lastDay"].toInt() + 1 - season.firstDay() - season.length()
                   : kept["days"].toInt();
    }
    int daysLeft() const {
        if (dailyGold() == 0)
            return 0;
        const int passed = season.isOver() ? today(server) - season.firstDay() - season.length() : 0;
        return DAYS_OF_GOLD - passed - (kept["lastDay"].toInt() == today(server) ? 1 : 0);
    }

    const Server& server;
    const Season& season;
    Player& player;
    Value kept;
};

}  // namespace

void wine(Server& server) {
    const Season season = offerActivity(
        server,
        {.type = WINE,
         .firstDay = 0,
         .days = 2,
         .daysAfter = DAYS_OF_GOLD,
         .isOwed = [&server](const Season& season,
                             Player& player) { return Cellar(server, season, player).hasBrewed(); },
         .record = "wine",
         .unclaimed = [&server](const Season& season,
                                Player& player) { return Cellar(server, season, player).unclaimed(); }});
    constexpr int DEST = MidasTouchCmd::MIDAS_TOUCH_DESC;
    server.on(DEST, MidasTouchCmd::OPEN_MIDAS_TOUCH,
              [&server, season](Player& player) { return Cellar(server, season, player).show(); });
    server.on(DEST, MidasTouchCmd::MIDAS_TOUCH_CARD, [&server, season](Player& player, const Value& request) {
        return Cellar(server, season, player).claimGift(request["gold_num"].toInt());
    });
    server.on(DEST, MidasTouchCmd::AWARD_MIDAS_TOUCH,
              [&server, season](Player& player) { return Cellar(server, season, player).claimGold(); });
}

}  // namespace localserver
