// The trade caravans, which the player sends out and which bring rewards when they arrive, and an activity
// that exchanges the points he gets for sending them.
#include "engine/core/Chance.h"
#include "game/controls/OpenLevels.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/MotorcadeCmd.h"
#include "game/records/common/AdventureFlag.h"
#include "game/records/trade/TradeExpData.h"
#include "game/records/trade/TradeStateData.h"
#include "localserver/Activities.h"
#include "localserver/player/Days.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Gifts.h"
#include "localserver/player/Privileges.h"

namespace localserver {

using game::MotorcadeCmd;
using game::TradeAwardData;
using game::TradeCarData;
using game::TradeStateData;

namespace {

constexpr int TOP = TradeStateData::TOP_QUALITY, POINTS_EVENT = 24, OPEN_LEVEL = game::openLevel("贸易车队");
constexpr int SILVER_REFRESH = 500, GOLD_REFRESH = 10, SUMMONS = 120, LANDING_A_CAR = 10, EXCHANGE = 20;
// How many caravans a player without a VIP level can send each day.
constexpr int DISPATCHES = 4;
constexpr int EXPERIENCE_PILL = 1111089, SMALL_PILL = 1111091;
// Every fifth caravan brings the player some silver as soon as it leaves.
constexpr int LUCKY_TRIP = 5, PURSE = 2000;

// What a caravan of one quality brings, and how many minutes it travels.
struct Grade {
    int minutes, silver, pills, points;
    int pill = EXPERIENCE_PILL;
};
// The pills contain the experience that the client announces for each quality.
constexpr Grade GRADES[TOP] = {{10, 500, 1, 1, SMALL_PILL},
                               {15, 800, 1, 2},
                               {20, 1200, 2, 3},
                               {25, 1800, 3, 5},
                               {30, 2500, 4, 5},
                               {30, 4000, 6, 5}};

Value award(TradeAwardData::Type type, int id, int number) {
    return Value::object({{"award_type", type}, {"award_id", id}, {"num", number}});
}

Value awardsOf(int quality) {
    const Grade& grade = GRADES[quality - 1];
    return Value::array({award(TradeAwardData::SILVER, 0, grade.silver),
                         award(TradeAwardData::ITEM, grade.pill, grade.pills)});
}

int experienceOf(int quality) {
    const auto row = game::DataManager::getTradeExpByID(quality);
    return row ? row->exp : 0;
}

// The player's caravans, and the next one, whose quality he can improve before he sends it.
class Caravans {
public:
    Caravans(const Server& server, Player& player)
        : player(player),
          now(secondsNow(server)),
          kept(player.own("caravans")),
          today(ownToday(server, player, "caravans")),
          cars(listIn(kept, "cars")) {}

    Value state() {
        Value told = Value::array();
        int next = 0, experience = 0;
        for (Value car : cars) {
            const int left = timeLeft(car);
            car.set("isReported", left == 0);
            told.append(recordOf(car["quality"].toInt(), left));
            experience += experienceOf(car["quality"].toInt());
            next = left > 0 && (next == 0 || left < next) ? left : next;
        }
        return Value::object({{"actionresult", result(1)},
                              {"quality", quality()},
                              {"award_list", awardsOf(quality())},
                              {"cur_exp", experienceOf(quality())},
                              {"time_consume", tripOf(quality())},
                              {"car_list", told},
                              {"free_time", dispatchesLeft()},
                              {"silver_refresh_consume", SILVER_REFRESH},
                              {"refresh_consume", priceOfGoldRefresh()},
                              {"add_consume", priceOfMore()},
                              {"call_consume", SUMMONS},
                              {"cold_consume", Value::array({0, 0, priceOfLanding()})},
                              {"trade_score", kept["score"].toInt()},
                              {"total_exp", experience},
                              {"status", next > 0 ? 1 : 0},
                              {"left_time", next}});
    }

    // Draws a new quality for the next caravan. For silver it can also become lower, but never the highest.
    // For gold it stays the same or rises by one.
    Value refresh(bool isForGold) {
        if (quality() == TOP)
            return refused("已经是顶级车队");
        if (!(isForGold ? player.spend("gold", priceOfGoldRefresh())
                        : player.spend("silver", SILVER_REFRESH)))
            return refused(tooLittle(isForGold ? "gold" : "silver"));
        if (isForGold)
            addTo(today, "goldRefreshes");
        player.did(Deed::RefreshedCaravan);
        kept.set("quality", isForGold ? quality() + std::uniform_int_distribution(0, 1)(chance())
                                      : 1 + std::discrete_distribution({25, 30, 25, 14, 6})(chance()));
        return state();
    }

    Value begin() {
        if (dispatchesLeft() <= 0)
            return refused("今日委派次数已用完");
        if (cars.size() >= TradeStateData::MOST_CARS)
            return refused("最多同时委派十支车队");
        addTo(today, "sent");
        addTo(kept, "score", GRADES[quality() - 1].points);
        cars.append(Value::object({{"quality", quality()}, {"arrivesAt", now + tripOf(quality())}}));
        player.did(Deed::SentCaravan, quality());
        kept.set("quality", 1);
        if (addTo(kept, "trips") % LUCKY_TRIP == 0) {
            player.add("silver", PURSE);
            player.push(MotorcadeCmd::PUSH_DESC, MotorcadeCmd::PUSH_AWARD,
                        award(TradeAwardData::SILVER, 0, PURSE));
        }
        return state();
    }

    // Gives the rewards of the caravans that showCaravans() has reported as arrived. The client shows only
    // these rewards, so a caravan that has arrived since then has to wait.
    Value collect() {
        for (std::size_t place = cars.size(); place-- > 0;)
            if (cars[place]["isReported"].toBool()) {
                give(player, game::rewardsOf(awardsOf(cars[place]["quality"].toInt()), game::TRADE_REWARDS));
                cars.removeItem(place);
            }
        return done();
    }

    Value land() {
        if (priceOfLanding() == 0)
            return refused("没有在途的车队");
        if (!player.spend("gold", priceOfLanding()))
            return refused(tooLittle("gold"));
        for (Value car : cars)
            car.set("arrivesAt", now);
        return state();
    }

    Value buyDispatch() {
        if (!player.spend("gold", priceOfMore()))
            return refused(tooLittle("gold"));
        addTo(today, "bought");
        return state();
    }

    Value summon() {
        if (quality() == TOP)
            return refused("已经是顶级车队");
        if (!player.spend("gold", SUMMONS))
            return refused(tooLittle("gold"));
        kept.set("quality", TOP);
        return state();
    }

    Value points() {
        const Value figures =
            Value::array({GRADES[0].points, GRADES[1].points, GRADES[2].points, GRADES[3].points, EXCHANGE});
        return done({{"trade_score", kept["score"].toInt()},
                     {"point_consume_list", figures},
                     {"lv_limit", OPEN_LEVEL},
                     {"point_award_list", Value::array({award(TradeAwardData::ITEM, EXPERIENCE_PILL, 1)})}});
    }

    Value exchange() {
        if (kept["score"].toInt() < EXCHANGE)
            return refused("委派点数不足");
        addTo(kept, "score", -EXCHANGE);
        const Value reply = points();
        give(player, game::rewardsOf(reply["point_award_list"], game::TRADE_REWARDS));
        return reply;
    }

    bool hasArrivals() const { return travelling() < std::ssize(cars); }

private:
    static int tripOf(int quality) { return GRADES[quality - 1].minutes * 60; }
    static Value recordOf(int quality, int left) {
        return Value::object({{"status", left > 0 ? TradeCarData::TRAVELLING : TradeCarData::ARRIVED},
                              {"car_quality", quality},
                              {"time_consume", tripOf(quality)},
                              {"left_time", left},
                              {"award_list", awardsOf(quality)}});
    }
    int quality() const { return std::clamp(kept["quality"].toInt(), 1, TOP); }
    int timeLeft(const Value& car) const {
        return std::max(0, Value(car["arrivesAt"].toInt64() - now).toInt());
    }
    int travelling() const {
        return static_cast<int>(
            std::ranges::count_if(cars, [this](const Value& car) { return timeLeft(car) > 0; }));
    }
    int dispatchesLeft() const {
        return std::max(DISPATCHES, privilege(player, &game::VipData::trade)) + today["bought"].toInt() -
               today["sent"].toInt();
    }
    int priceOfGoldRefresh() const {
        const bool isFree = today["goldRefreshes"].toInt() < privilege(player, &game::VipData::tradeFree);
        return isFree ? 0 : GOLD_REFRESH;
    }
    int priceOfMore() const { return 20 + 10 * today["bought"].toInt(); }
    int priceOfLanding() const { return LANDING_A_CAR * travelling(); }

    Player& player;
    const std::int64_t now;
    Value kept, today, cars;
};

}  // namespace

void tradeCaravans(Server& server) {
    offerActivity(server, {.type = POINTS_EVENT});
    for (const auto& [cmd, answer] : {std::pair(MotorcadeCmd::OPEN_TRADE, &Caravans::state),
                                      {MotorcadeCmd::BEGIN_TRADE, &Caravans::begin},
                                      {MotorcadeCmd::GET_AWARD, &Caravans::collect},
                                      {MotorcadeCmd::SPEED_UP, &Caravans::land},
                                      {MotorcadeCmd::ADD_TRADE, &Caravans::buyDispatch},
                                      {MotorcadeCmd::CALL_CAR, &Caravans::summon},
                                      {MotorcadeCmd::OPEN_TRADECONVERSION, &Caravans::points},
                                      {MotorcadeCmd::GET_POINT_AWARD, &Caravans::exchange}})
        server.on(MotorcadeCmd::DESC, cmd, [&server, answer = answer](Player& player) {
            return (Caravans(server, player).*answer)();
        });
    server.on(MotorcadeCmd::DESC, MotorcadeCmd::REFRESH_QUALITY,
              [&server](Player& player, const Value& request) {
                  return Caravans(server, player).refresh(request["refresh_type"].toInt() == 2);
              });
    markAdventure(server, game::AdventureFlag::TRADE,
                  [&server](Player& player) { return Caravans(server, player).hasArrivals(); });
}

}  // namespace localserver
