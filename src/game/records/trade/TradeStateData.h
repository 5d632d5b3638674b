// What the server tells of the caravans.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct TradeAwardData : engine::Record {
    enum Type { SILVER = 1, CARD, ITEM, BADGE };

    int award_type = 0;
    /// Of the card or item
    int award_id = 0;
    int num = 0;
    RECORD(TradeAwardData, (engine::Record), (award_type, award_id, num))
};

struct TradeCarData : engine::Record {
    enum Status { AT_HOME, TRAVELLING, ARRIVED };

    int status = AT_HOME;
    int car_quality = 0;
    /// Seconds of the whole trip, and those that were left at the moment of the reply
    int time_consume = 0;
    int left_time = 0;
    std::vector<engine::Ref<TradeAwardData>> award_list;
    RECORD(TradeCarData, (engine::Record), (status, car_quality, time_consume, left_time, award_list))
};

struct TradeStateData : engine::Record {
    static constexpr int TOP_QUALITY = 6;
    static constexpr std::size_t MOST_CARS = 10;

    /// The caravan that is being prepared: its grade, award, the experience in that, and its trip in seconds
    int quality = 0;
    std::vector<engine::Ref<TradeAwardData>> award_list;
    int cur_exp = 0;
    int time_consume = 0;
    std::vector<engine::Ref<TradeCarData>> car_list;
    /// Dispatches left today
    int free_time = 0;
    /// Prices; all but the first in gold
    int silver_refresh_consume = 0;
    int refresh_consume = 0;
    int add_consume = 0;
    int call_consume = 0;
    /// The third one lands all caravans
    engine::Value cold_consume;
    int trade_score = 0;
    int total_exp = 0;
    /// 1 while a caravan travels; after `left_time` seconds there is news
    int status = 0;
    int left_time = 0;
    /// Ours: those listed as arrived have been collected already
    bool isCollected = false;
    RECORD(TradeStateData, (engine::Record),
           (quality, award_list, cur_exp, time_consume, car_list, free_time, silver_refresh_consume,
            refresh_consume, add_consume, call_consume, cold_consume, trade_score, total_exp, status,
            left_time))
};

/// The points page.
struct TradePointData : engine::Record {
    /// What four grades of caravan earn, then the price of an exchange
    engine::Value point_consume_list;
    int lv_limit = 0;
    RECORD(TradePointData, (engine::Record), (point_consume_list, lv_limit))
};

}  // namespace game
