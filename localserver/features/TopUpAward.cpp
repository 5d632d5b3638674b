// An activity that gives gold back. It looks at the player's largest single top-up during the activity, and
// returns this amount one to four times.
#include <ctime>

#include "game/net/cmd/AwardCoupleCmd.h"
#include "localserver/Activities.h"
#include "localserver/Server.h"
#include "localserver/player/Payments.h"

namespace localserver {

using game::AwardCoupleCmd;

namespace {

constexpr int PAYING_BACK = 42;
// How much gold a single top-up must bring to be paid back once, twice, three times and four times.
constexpr int STEPS[] = {100, 500, 1000, 2000};

// The gold of the player's largest top-up, and how many times it is paid back. Both are 0 if there is none.
struct Award {
    int gold = 0;
    int times = 0;
};

Award awardOf(const Season& season, Player& player) {
    Award award;
    for (const Payment& payment : paymentsOf(player))
        if (payment.day >= season.firstDay() && payment.day < season.firstDay() + season.length())
            award.gold = std::max(award.gold, payment.gold);
    for (const int step : STEPS)
        award.times += award.gold >= step;
    return award;
}

AwardCoupleCmd::Status statusOf(const Season& season, Player& player) {
    if (season.of(player)["isTaken"].toBool())
        return AwardCoupleCmd::TAKEN;
    const bool isDue = season.isListed() && awardOf(season, player).times > 0;
    return isDue ? AwardCoupleCmd::DUE : AwardCoupleCmd::NOT_PAID;
}

Unclaimed unclaimedOf(const Season& season, Player& player) {
    Unclaimed unclaimed{"充值返利", "上次活动的充值返利没有领取，现已全部发放。"};
    const Award award = awardOf(season, player);
    if (award.times > 0 && !season.of(player)["isTaken"].toBool())
        unclaimed.add(Value::array({gift("G", award.gold * award.times)}));
    return unclaimed;
}

std::string dateOf(std::time_t moment) {
    char date[16];
    std::strftime(date, sizeof date, "%Y-%-m-%-d", std::localtime(&moment));
    return date;
}

Value show(const Season& season, Player& player) {
    const Award award = awardOf(season, player);
    return done({{"stime", dateOf(season.start())},
                 {"etime", dateOf(season.end())},
                 {"status", statusOf(season, player)},
                 {"times", award.times},
                 {"award", award.gold * award.times}});
}

// The client sends this request when it knows about a new payment, so the server can stop telling it about
// the payment.
Value offer(const Season& season, Player& player) {
    hearPayments(player);
    return done({{"status", statusOf(season, player)}, {"times", awardOf(season, player).times}});
}

Value take(const Season& season, Player& player) {
    if (const auto status = statusOf(season, player); status != AwardCoupleCmd::DUE)
        return result(0,
                      status == AwardCoupleCmd::TAKEN ? "您已经领取过充值返利" : "单笔充值还未达到100元宝");
    const Award award = awardOf(season, player);
    season.of(player).set("isTaken", true);
    player.add("gold", award.gold * award.times);
    return result(1, "获得充值返利" + std::to_string(award.gold * award.times) + "元宝");
}

}  // namespace

void topUpAward(Server& server) {
    const Season season = offerActivity(
        server, {.type = PAYING_BACK,
                 .firstDay = 2,
                 .days = 2,
                 .daysAfter = 5,
                 .isOwed = [](const Season& season,
                              Player& player) { return statusOf(season, player) == AwardCoupleCmd::DUE; },
                 .record = "topUpAward",
                 .unclaimed = unclaimedOf});
    for (const auto& [cmd, answer] : {std::pair(AwardCoupleCmd::OPEN_PAY_AWARD_PANEL, &show),
                                      {AwardCoupleCmd::POP_PAY_AWARD_PANEL, &offer},
                                      {AwardCoupleCmd::GET_PAY_AWARD, &take}})
        server.on(AwardCoupleCmd::DEST, cmd,
                  [season, answer = answer](Player& player) { return answer(season, player); });
}

}  // namespace localserver
