// An activity that gives gold back. It looks at the player's largest single top-up during the activity, and
// returns this amount up to four times.
#include <ctime>

#include "game/net/cmd/AwardCoupleCmd.h"
#include "localserver/Activities.h"
#include "localserver/Server.h"
#include "localserver/player/Payments.h"

namespace localserver {

using game::AwardCoupleCmd;

namespace {

// How much gold a single top-up must bring to be paid back once, twice, three times and four times. The table on
// the page begins with 100 gold. But the page also promises gold for every top-up, and the smallest one brings
// only 60 gold.
constexpr int MIN_TOP_UPS[] = {1, 500, 1000, 2000};

// The gold of the player's largest top-up, and how many times it is paid back. Both are 0 if he has not topped
// up.
struct Refund {
    int gold = 0;
    int times = 0;
};

Refund refundOf(const Season& season, Player& player) {
    Refund refund;
    for (const Payment& payment : paymentsOf(player))
        if (payment.day >= season.firstDay() && payment.day < season.firstDay() + season.dayCount())
            refund.gold = std::max(refund.gold, payment.gold);
    for (const int minTopUp : MIN_TOP_UPS)
        refund.times += refund.gold >= minTopUp;
    return refund;
}

AwardCoupleCmd::Status awardStatusOf(const Season& season, Player& player) {
    if (season.updateData(player)["isTaken"].toBool())
        return AwardCoupleCmd::TAKEN;
    const bool canClaim = season.isListed() && refundOf(season, player).times > 0;
    return canClaim ? AwardCoupleCmd::DUE : AwardCoupleCmd::NOT_PAID;
}

UnclaimedRewards unclaimedRefund(const Season& season, Player& player) {
    UnclaimedRewards unclaimed{"充值返利", "上次活动的充值返利没有领取，现已全部发放。"};
    const Refund refund = refundOf(season, player);
    if (refund.times > 0 && !season.updateData(player)["isTaken"].toBool())
        unclaimed.addRewards(Value::array({createReward("G", refund.gold * refund.times)}));
    return unclaimed;
}

std::string dateOf(std::time_t moment) {
    char date[16];
    std::strftime(date, sizeof date, "%Y-%-m-%-d", std::localtime(&moment));
    return date;
}

Value refundReply(const Season& season, Player& player) {
    const Refund refund = refundOf(season, player);
    return successReply({{"stime", dateOf(season.start())},
                         {"etime", dateOf(season.end())},
                         {"status", awardStatusOf(season, player)},
                         {"times", refund.times},
                         {"award", refund.gold * refund.times}});
}

// The client sends this request when it knows about a new payment, so the server can stop telling it about
// the payment.
Value statusReply(const Season& season, Player& player) {
    markPaymentsSeen(player);
    return successReply(
        {{"status", awardStatusOf(season, player)}, {"times", refundOf(season, player).times}});
}

Value claimRefund(const Season& season, Player& player) {
    if (const auto status = awardStatusOf(season, player); status != AwardCoupleCmd::DUE)
        refuse(status == AwardCoupleCmd::TAKEN ? "您已经领取过充值返利" : "你还没有进行过充值");
    const Refund refund = refundOf(season, player);
    season.updateData(player).set("isTaken", true);
    player.add("gold", refund.gold * refund.times);
    return result(1, "获得充值返利" + std::to_string(refund.gold * refund.times) + "元宝");
}

}  // namespace

void topUpAward(Server& server) {
    const Season season =
        addActivity(server, {.type = ActivityType::TOP_UP_AWARD,
                             .firstWeekday = 2,
                             .days = 2,
                             .pageDaysAfterEnd = 5,
                             .hasRewardsLeft =
                                 [](const Season& season, Player& player) {
                                     return awardStatusOf(season, player) == AwardCoupleCmd::DUE;
                                 },
                             .dataKey = "topUpAward",
                             .unclaimedRewards = unclaimedRefund});
    for (const auto& [command, handler] : {std::pair(AwardCoupleCmd::OPEN_PAY_AWARD_PANEL, &refundReply),
                                           {AwardCoupleCmd::POP_PAY_AWARD_PANEL, &statusReply},
                                           {AwardCoupleCmd::GET_PAY_AWARD, &claimRefund}})
        server.on(command, [season, handler = handler](Player& player) { return handler(season, player); });
}

}  // namespace localserver
