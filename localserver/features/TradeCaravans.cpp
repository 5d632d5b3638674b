// The player sends out trade caravans, which bring rewards when they arrive. He also gets points for each
// caravan that he sends, and exchanges them in an activity.
#include "engine/core/RandomGenerator.h"
#include "game/controls/Adventures.h"
#include "game/controls/OpenLevels.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/MotorcadeCmd.h"
#include "game/records/trade/TradeExpData.h"
#include "game/records/trade/TradeStateData.h"
#include "localserver/Activities.h"
#include "localserver/ObjectHandlers.h"
#include "localserver/player/DailyData.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Privileges.h"
#include "localserver/player/Rewards.h"

namespace localserver {

using game::MotorcadeCmd;
using game::TradeAwardData;
using game::TradeCarData;
using game::TradeStateData;

namespace {

// Lets a player improve the next caravan, send it, wait or pay for its arrival, and collect what
// it brings. The lasting data holds the list of caravans, the next quality, the points and the
// number of trips, while the day's data counts caravans sent, trips bought and refreshes for gold.
// A caravan passes through three calls in a fixed order: sendCaravan() stores its arrival time,
// caravansReply() marks it as reported once that time has come, and collectRewards() pays it out
// and removes it. Arrival is worked out from the clock at each request, not by a timer.
constexpr int MAX_QUALITY = TradeStateData::MAX_QUALITY, OPEN_LEVEL = game::requiredLevel("贸易车队");
constexpr int SILVER_PER_REFRESH = 500, GOLD_PER_REFRESH = 10, BEST_CARAVAN_PRICE = 120,
              ARRIVAL_PRICE_PER_CARAVAN = 10, POINTS_PER_EXCHANGE = 20;
// How many caravans a player without a VIP level can send each day.
constexpr int CARAVANS_WITHOUT_VIP = 4;
// Every fifth caravan brings the player some silver as soon as it leaves.
constexpr int TRIPS_PER_BONUS = 5, BONUS_SILVER = 2000;

// What a caravan of one quality brings, and how many minutes it travels.
struct CaravanKind {
    int minutes, silver, packCount, points;
    // The rows below that give no fifth value get this pack, so only quality 1 has to name the
    // small one.
    int packId = Item::EXPERIENCE_PACK;
};
// The packs contain the experience that the client announces for each quality.
constexpr CaravanKind KINDS_BY_QUALITY[MAX_QUALITY] = {{10, 500, 1, 1, Item::SMALL_EXPERIENCE_PACK},
                                                       {15, 800, 1, 2},
                                                       {20, 1200, 2, 3},
                                                       {25, 1800, 3, 5},
                                                       {30, 2500, 4, 5},
                                                       {30, 4000, 6, 5}};

Value makeAward(TradeAwardData::Type type, int id, int number) {
    return {{"award_type", type}, {"award_id", id}, {"num", number}};
}

// The quality must be from 1 to MAX_QUALITY, because it is used as an index without a check. The
// replies and the payment both use this list, so the player receives what he was shown. For
// example, quality 3 brings 1200 silver and 2 packs.
Value awardsOfCaravan(int quality) {
    const CaravanKind& kind = KINDS_BY_QUALITY[quality - 1];
    return Value::array({makeAward(TradeAwardData::SILVER, 0, kind.silver),
                         makeAward(TradeAwardData::ITEM, kind.packId, kind.packCount)});
}

// A quality without a row in the table counts as 0 experience.
int experienceOf(int quality) {
    const auto row = game::DataManager::getTradeExpByID(quality);
    return row ? row->exp : 0;
}

// The player's caravans, and the next one, whose quality he can improve before he sends it.
class Caravans {
public:
    Caravans(const Server& server, Player& player)
        : server(server),
          player(player),
          savedData(player.own("caravans")),
          todayData(ownToday(server, player, "caravans")),
          caravans(listIn(savedData, "cars")) {}

    // Besides building the reply, this updates the `isReported` marks on which collectRewards()
    // depends.
    Value caravansReply() {
        Value rows = Value::array();
        int secondsToNextArrival = 0, experience = 0;
        for (Value caravan : caravans) {
            const int secondsLeft = secondsUntilArrival(caravan);
            caravan.set("isReported", secondsLeft == 0);
            rows.append(caravanRow(caravan["quality"].toInt(), secondsLeft));
            experience += experienceOf(caravan["quality"].toInt());
            // Keeps the shortest time that is above 0, where 0 means that no travelling caravan
            // has been seen yet. With 0, 300 and 120 seconds left, the value goes from 0 to 300 to
            // 120. If it is still 0 at the end, nothing is travelling and `status` becomes 0.
            secondsToNextArrival =
                secondsLeft > 0 && (secondsToNextArrival == 0 || secondsLeft < secondsToNextArrival)
                    ? secondsLeft
                    : secondsToNextArrival;
        }
        return {{"actionresult", result(1)},
                {"quality", quality()},
                {"award_list", awardsOfCaravan(quality())},
                {"cur_exp", experienceOf(quality())},
                {"time_consume", tripSeconds(quality())},
                {"car_list", rows},
                {"free_time", caravansLeftToday()},
                {"silver_refresh_consume", SILVER_PER_REFRESH},
                {"refresh_consume", priceOfGoldRefresh()},
                {"add_consume", priceOfAnotherTrip()},
                {"call_consume", BEST_CARAVAN_PRICE},
                {"cold_consume", Value::array({0, 0, priceOfArrival()})},
                {"trade_score", savedData["score"].toInt()},
                {"total_exp", experience},
                {"status", secondsToNextArrival > 0 ? 1 : 0},
                {"left_time", secondsToNextArrival}};
    }

    // Chooses a new quality for the next caravan at random. For silver, the quality can also become lower,
    // and never becomes the highest. For gold, it stays the same or rises by one.
    Value refreshQuality(bool costsGold) {
        refuseIf(quality() == MAX_QUALITY, "已经是顶级车队");
        // The price must be read before the counter rises, or the last free refresh of the day
        // would cost gold.
        costsGold ? player.pay("gold", priceOfGoldRefresh()) : player.pay("silver", SILVER_PER_REFRESH);
        if (costsGold)
            addToField(todayData, "goldRefreshes");
        player.recordDeed(Deed::RefreshedCaravan);
        // For gold, both outcomes are equally likely, and the check above keeps the sum within
        // MAX_QUALITY. For silver, the weights add up to 100, so they are percentages: quality 1
        // comes up in 25 of 100 cases and quality 5 in 6.
        savedData.set("quality",
                      costsGold ? quality() + std::uniform_int_distribution(0, 1)(randomGenerator())
                                : 1 + std::discrete_distribution({25, 30, 25, 14, 6})(randomGenerator()));
        return caravansReply();
    }

    Value sendCaravan() {
        refuseIf(caravansLeftToday() <= 0, "今日委派次数已用完");
        refuseIfRoadIsFull();
        addToField(todayData, "sent");
        addToField(savedData, "score", KINDS_BY_QUALITY[quality() - 1].points);
        caravans.append({{"quality", quality()}, {"arrivesAt", secondsNow(server) + tripSeconds(quality())}});
        player.recordDeed(Deed::SentCaravan, quality());
        // The next caravan starts again at the lowest quality. This has to follow the points, the
        // arrival time and the deed, which all read the quality of the caravan being sent.
        savedData.set("quality", 1);
        // The trips are counted in the lasting data, so the count goes on across days: the 5th,
        // 10th and 15th caravan bring the bonus.
        if (addToField(savedData, "trips") % TRIPS_PER_BONUS == 0) {
            player.add("silver", BONUS_SILVER);
            player.push(MotorcadeCmd::PUSH_AWARD, makeAward(TradeAwardData::SILVER, 0, BONUS_SILVER));
        }
        return caravansReply();
    }

    // Gives the rewards of the caravans that caravansReply() has reported as arrived. The client shows only
    // these rewards, so a caravan that has arrived since then has to wait.
    void collectRewards() {
        // Goes backwards, because removing a caravan moves the later ones forward. If number 1 of
        // 0 to 2 is removed, number 2 takes its place, but it has already been checked. With an
        // empty list, the loop ends at once.
        for (std::size_t index = caravans.size(); index-- > 0;)
            if (caravans[index]["isReported"].toBool()) {
                addRewards(player, game::rewardsOf(awardsOfCaravan(caravans[index]["quality"].toInt()),
                                                   game::TRADE_REWARD_FORMAT));
                caravans.removeItem(index);
            }
    }

    Value finishTrips() {
        refuseIf(priceOfArrival() == 0, "没有在途的车队");
        // Must be paid before the arrival times change, because the price counts the caravans
        // still travelling. Three of them cost 30 gold, and afterwards the price would be 0.
        player.pay("gold", priceOfArrival());
        for (Value caravan : caravans)
            caravan.set("arrivesAt", secondsNow(server));
        return caravansReply();
    }

    Value buyAnotherTrip() {
        refuseIfRoadIsFull();
        // The price depends on the trips already bought today, so it is taken before the counter
        // rises.
        player.pay("gold", priceOfAnotherTrip());
        addToField(todayData, "bought");
        return caravansReply();
    }

    Value buyBestQuality() {
        refuseIf(quality() == MAX_QUALITY, "已经是顶级车队");
        player.pay("gold", BEST_CARAVAN_PRICE);
        savedData.set("quality", MAX_QUALITY);
        return caravansReply();
    }

    Value pointsReply() {
        // The points for qualities 1 to 4, followed by the price of an exchange: 1, 2, 3, 5 and
        // 20. Qualities 5 and 6 bring the same 5 points as quality 4.
        const Value pointNumbers =
            Value::array({KINDS_BY_QUALITY[0].points, KINDS_BY_QUALITY[1].points, KINDS_BY_QUALITY[2].points,
                          KINDS_BY_QUALITY[3].points, POINTS_PER_EXCHANGE});
        return successReply({{"trade_score", savedData["score"].toInt()},
                             {"point_consume_list", pointNumbers},
                             {"lv_limit", OPEN_LEVEL},
                             {"point_award_list",
                              Value::array({makeAward(TradeAwardData::ITEM, Item::EXPERIENCE_PACK, 1)})}});
    }

    Value exchangePoints() {
        refuseIf(savedData["score"].toInt() < POINTS_PER_EXCHANGE, "委派点数不足");
        addToField(savedData, "score", -POINTS_PER_EXCHANGE);
        // Built after the points are taken, so that it shows the new score: 23 points become 3.
        // The reward is read from this same reply, which keeps the announced and the given reward
        // equal.
        const Value reply = pointsReply();
        addRewards(player, game::rewardsOf(reply["point_award_list"], game::TRADE_REWARD_FORMAT));
        return reply;
    }

    // Ignores `isReported`, so it is also true for a caravan that collectRewards() would not pay
    // out yet.
    bool hasArrivedCaravans() const { return travellingCount() < std::ssize(caravans); }

private:
    // Caravans that have arrived still take up a place until their rewards are collected.
    void refuseIfRoadIsFull() const {
        refuseIf(caravans.size() >= TradeStateData::MAX_CARAVANS, "最多同时委派十支车队");
    }
    static int tripSeconds(int quality) { return KINDS_BY_QUALITY[quality - 1].minutes * 60; }
    static Value caravanRow(int quality, int secondsLeft) {
        return {{"status", secondsLeft > 0 ? TradeCarData::TRAVELLING : TradeCarData::ARRIVED},
                {"car_quality", quality},
                {"time_consume", tripSeconds(quality)},
                {"left_time", secondsLeft},
                {"award_list", awardsOfCaravan(quality)}};
    }
    // The clamp keeps `quality() - 1` a valid index into KINDS_BY_QUALITY, whatever number is
    // saved. Sent caravans store this clamped value, so their own quality can be used directly.
    int quality() const { return std::clamp(savedData["quality"].toInt(), 1, MAX_QUALITY); }
    int secondsUntilArrival(const Value& caravan) const {
        return secondsUntil(server, caravan["arrivesAt"].toInt(), tripSeconds(caravan["quality"].toInt()));
    }
    int travellingCount() const {
        return static_cast<int>(std::ranges::count_if(
            caravans, [this](const Value& caravan) { return secondsUntilArrival(caravan) > 0; }));
    }
    // Bought trips are added to the daily allowance, which is never below CARAVANS_WITHOUT_VIP.
    // With an allowance of 6, one trip bought and five caravans sent, 2 are left.
    int caravansLeftToday() const {
        return std::max(CARAVANS_WITHOUT_VIP, privilege(player, &game::VipData::trade)) +
               todayData["bought"].toInt() - todayData["sent"].toInt();
    }
    // Free refreshes are counted, too. With an allowance of 2, the first two of the day are free
    // and the third costs GOLD_PER_REFRESH.
    int priceOfGoldRefresh() const {
        const bool isFree = todayData["goldRefreshes"].toInt() < privilege(player, &game::VipData::tradeFree);
        return isFree ? 0 : GOLD_PER_REFRESH;
    }
    // Rises with each purchase of the day: 20, 30, 40 gold and so on.
    int priceOfAnotherTrip() const { return 20 + 10 * todayData["bought"].toInt(); }
    // Is 0 exactly when nothing is travelling, which finishTrips() uses as its check.
    int priceOfArrival() const { return ARRIVAL_PRICE_PER_CARAVAN * travellingCount(); }

    const Server& server;
    Player& player;
    // Members are initialized in the order of their declaration, and `caravans` is taken from
    // `savedData`, so it has to stay behind it.
    Value savedData, todayData, caravans;
};

}  // namespace

void tradeCaravans(Server& server) {
    addActivity(server, {.type = ActivityType::CARAVANS});
    const auto on = objectHandlers<Caravans>(server);
    on(MotorcadeCmd::OPEN_TRADE, &Caravans::caravansReply);
    on(MotorcadeCmd::BEGIN_TRADE, &Caravans::sendCaravan);
    on(MotorcadeCmd::GET_AWARD, &Caravans::collectRewards);
    on(MotorcadeCmd::SPEED_UP, &Caravans::finishTrips);
    on(MotorcadeCmd::ADD_TRADE, &Caravans::buyAnotherTrip);
    on(MotorcadeCmd::CALL_CAR, &Caravans::buyBestQuality);
    on(MotorcadeCmd::OPEN_TRADECONVERSION, &Caravans::pointsReply);
    on(MotorcadeCmd::GET_POINT_AWARD, &Caravans::exchangePoints);
    // Any `refresh_type` other than REFRESH_FOR_GOLD is treated as a refresh for silver.
    on(MotorcadeCmd::REFRESH_QUALITY, [](Caravans& caravans, const Value& request) {
        return caravans.refreshQuality(request["refresh_type"].toInt() == MotorcadeCmd::REFRESH_FOR_GOLD);
    });
    addAdventureBadge(server, game::AdventureFlag::TRADE,
                      [&server](Player& player) { return Caravans(server, player).hasArrivedCaravans(); });
}

}  // namespace localserver
