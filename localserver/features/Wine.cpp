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

// Rewards the gold that a player buys during a season, which counts as wine, according to the
// tiers in midasTouchMap. Each tier reached gives an item once, through claimItem(), and
// claimGold() pays the daily gold after the season. The wine is calculated from the purchases
// whenever it is needed; savedData holds only what was claimed: a key for each item taken, the
// number of gold claims and the day of the last one. unclaimedRewards() uses these entries to find
// what is still owed.
constexpr int GOLD_DAYS = 5;

class WineCellar {
public:
    WineCellar(const Server& server, const Season& season, Player& player)
        : server(server), season(season), player(player), savedData(season.updateData(player)) {}

    Value wineReply() {
        Value tiers = Value::array();
        for (const auto& [id, tier] : DataManager::midasTouchMap)
            tiers.append({{"flag", rewardState(*tier)},
                          {"gold_num", tier->gold_num},
                          {"gold_reward", dailyGoldOf(*tier)}});
        return successReply({{"midasTouchVO",
                              {{"gold", wineAmount()},
                               {"mtype", season.isRunning() ? MidasTouchCmd::RUNNING : 2},
                               {"award_type", canClaimGold() ? 1 : 0},
                               {"day", goldDaysLeft()},
                               {"awardList", tiers}}}});
    }

    // The tier is found by its amount of wine, which is also the key of the claim in savedData, so
    // two tiers must not share an amount.
    Value claimItem(int wineNeeded) {
        for (const auto& [id, tier] : DataManager::midasTouchMap) {
            if (tier->gold_num != wineNeeded)
                continue;
            const int flag = rewardState(*tier);
            refuseIf(flag != MidasTouchCmd::DUE,
                     flag == MidasTouchCmd::TAKEN ? "这份奖励已经领取" : "酒水还不够");
            savedData.set(std::to_string(wineNeeded), true);
            player.addItem(tier->card_id, tier->card_num);
            return result(1, "领取成功");
        }
        // This must not return normally, since the function has no value to return here.
        refuse("没有这份奖励");
    }

    bool earnsGold() const { return dailyGold() > 0; }

    // Does not use rewardState(), which reports a reward as not reached once the season is no
    // longer listed. Days without a claim are not lost: a player who claimed on three of the five
    // days gets the daily gold twice here.
    UnclaimedRewards unclaimedRewards() const {
        UnclaimedRewards unclaimed{"酿酒大师", "上次酿造的酒水还有{}份奖励没有领取，现已全部发放。"};
        for (const auto& [id, tier] : DataManager::midasTouchMap)
            if (wineAmount() >= tier->gold_num && !savedData.has(std::to_string(tier->gold_num)))
                unclaimed.addRewards(Value::array({createReward("item", tier->card_num, tier->card_id)}));
        if (dailyGold() > 0)
            for (int day = claimedDays(); day < GOLD_DAYS; ++day)
                unclaimed.addRewards(Value::array({createReward("G", dailyGold())}));
        return unclaimed;
    }

    Value claimGold() {
        refuseIf(!canClaimGold(), dailyGold() == 0 ? "您没有酿造酒水" : "今日的元宝已经领取");
        // Must come before the next line. If "lastDay" were set while "days" is still missing,
        // claimedDays() would take the record for an older file and calculate the number from
        // today. A first claim on the third gold day would then be saved as 4 instead of 1.
        savedData.set("days", claimedDays() + 1);
        savedData.set("lastDay", today(server));
        player.add("gold", dailyGold());
        Value answer = result(1);
        answer.set("gold", dailyGold());
        return answer;
    }

private:
    int wineAmount() const { return goldBoughtDuring(season, player); }
    // Returns the gold that this amount of wine brings each day. In the table, a code for the picture of gold
    // follows the number.
    static int dailyGoldOf(const game::MidasTouchData& tier) { return Value(tier.goldReward).toInt(); }

    // A saved key wins over everything else, so a taken reward stays taken even when the season is
    // no longer listed.
    int rewardState(const game::MidasTouchData& tier) const {
        if (savedData.has(std::to_string(tier.gold_num)))
            return MidasTouchCmd::TAKEN;
        return season.isListed() && wineAmount() >= tier.gold_num ? MidasTouchCmd::DUE
                                                                  : MidasTouchCmd::NOT_REACHED;
    }
    // The tiers are not added up: the last reached tier in the order of the map replaces those
    // before it. The amounts of wine must therefore rise in that order for the best tier to count.
    int dailyGold() const {
        int gold = 0;
        for (const auto& [id, tier] : DataManager::midasTouchMap)
            if (wineAmount() >= tier->gold_num)
                gold = dailyGoldOf(*tier);
        return gold;
    }
    bool canClaimGold() const {
        return season.isOpenAfterEnd() && dailyGold() > 0 && savedData["lastDay"].toInt() != today(server);
    }
    /// Returns on how many days the player has claimed his gold. Older files contain only the day of the last
    /// claim. There, the number is calculated from this day.
    int claimedDays() const {
        // The first gold day is firstDay() + dayCount(). If the season starts on day 100 and lasts
        // 2 days, this is day 102, and a last claim on day 103 gives 103 + 1 - 100 - 2 = 2 days.
        return savedData.has("lastDay") && !savedData.has("days")
                   ? savedData["lastDay"].toInt() + 1 - season.firstDay() - season.dayCount()
                   : savedData["days"].toInt();
    }
    // Counts the days on which gold can still be claimed, so a missed day is gone here, although
    // claimedDays() does not count it. In a season of days 100 and 101, day 103 gives 5 - 1 = 4,
    // or 3 after today's claim.
    int goldDaysLeft() const {
        if (dailyGold() == 0)
            return 0;
        const int daysPassed =
            season.isOpenAfterEnd() ? today(server) - season.firstDay() - season.dayCount() : 0;
        return GOLD_DAYS - daysPassed - (savedData["lastDay"].toInt() == today(server) ? 1 : 0);
    }

    const Server& server;
    const Season& season;
    Player& player;
    Value savedData;
};

}  // namespace

void wine(Server& server) {
    // The page stays open for as many days as gold is paid, because canClaimGold() requires
    // isOpenAfterEnd().
    const Season season =
        addActivity(server, {.type = ActivityType::WINE,
                             .firstWeekday = 0,
                             .days = 2,
                             .pageDaysAfterEnd = GOLD_DAYS,
                             .hasRewardsLeft =
                                 [&server](const Season& season, Player& player) {
                                     // The season is a parameter here because the variable outside
                                     // is still being initialized by this very call.
                                     return WineCellar(server, season, player).earnsGold();
                                 },
                             .dataKey = "wine",
                             .unclaimedRewards =
                                 [&server](const Season& season, Player& player) {
                                     return WineCellar(server, season, player).unclaimedRewards();
                                 }});
    // A WineCellar keeps references to the season and the player, so it is created for a single
    // call and must not be stored.
    server.on(MidasTouchCmd::OPEN_MIDAS_TOUCH,
              [&server, season](Player& player) { return WineCellar(server, season, player).wineReply(); });
    server.on(MidasTouchCmd::MIDAS_TOUCH_CARD, [&server, season](Player& player, const Value& request) {
        return WineCellar(server, season, player).claimItem(request["gold_num"].toInt());
    });
    server.on(MidasTouchCmd::AWARD_MIDAS_TOUCH,
              [&server, season](Player& player) { return WineCellar(server, season, player).claimGold(); });
}

}  // namespace localserver
