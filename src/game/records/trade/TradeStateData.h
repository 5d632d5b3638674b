// The records that the server sends about the caravans.
#pragma once

#include "engine/core/Record.h"

namespace game {

/// One part of a caravan's reward.
struct TradeAwardData : engine::Record {
    enum Type { SILVER = 1, CARD, ITEM, MEDALS };

    int award_type = 0;
    /// The id of the card or item.
    int award_id = 0;
    int num = 0;
    RECORD(TradeAwardData, (engine::Record), (award_type, award_id, num))
};

/// One of the player's caravans.
struct TradeCarData : engine::Record {
    enum Status { AT_HOME, TRAVELLING, ARRIVED };

    int status = AT_HOME;
    /// The grade, from 1 to 6.
    int car_quality = 0;
    /// The seconds of the whole journey, and the seconds that were left at the moment of the reply.
    int time_consume = 0;
    int left_time = 0;
    std::vector<engine::Ref<TradeAwardData>> award_list;
    RECORD(TradeCarData, (engine::Record), (status, car_quality, time_consume, left_time, award_list))
};

/// The state of all caravans.
struct TradeStateData : engine::Record {
    static constexpr int MAX_QUALITY = 6;
    static constexpr std::size_t MAX_CARAVANS = 10;

    /// The caravan that the player prepares:
    /// - `quality`: its grade
    /// - `award_list` and `cur_exp`: its reward, and the experience that it brings
    /// - `time_consume`: the length of its journey in seconds
    int quality = 0;
    std::vector<engine::Ref<TradeAwardData>> award_list;
    int cur_exp = 0;
    int time_consume = 0;
    std::vector<engine::Ref<TradeCarData>> car_list;
    /// The number of caravans that the player can still send today.
    int free_time = 0;
    /// The prices for changing the grade of the prepared caravan at random: in silver, and in gold.
    int silver_refresh_consume = 0;
    int refresh_consume = 0;
    /// The price in gold for sending one more caravan today.
    int add_consume = 0;
    /// The price in gold for a caravan of the highest grade.
    int call_consume = 0;
    /// The third entry is the price in gold for letting all caravans arrive at once.
    engine::Value cold_consume;
    /// The points from caravans that the player has not exchanged yet.
    int trade_score = 0;
    /// The experience from all caravans that are on their way or have arrived.
    int total_exp = 0;
    /// 1 while a caravan is on its way; the next one arrives after `left_time` seconds.
    int status = 0;
    int left_time = 0;
    /// Whether the player has already received the rewards of the caravans that have arrived. The client
    /// fills this field.
    bool isCollected = false;
    RECORD(TradeStateData, (engine::Record),
           (quality, award_list, cur_exp, time_consume, car_list, free_time, silver_refresh_consume,
            refresh_consume, add_consume, call_consume, cold_consume, trade_score, total_exp, status,
            left_time))
};

/// What the server sends for the page on which the player exchanges points from caravans for a reward.
struct TradePointData : engine::Record {
    /// Five numbers: the points that caravans of the four lowest grades earn, and the price of an exchange.
    engine::Value point_consume_list;
    /// The level from which the player can send caravans.
    int lv_limit = 0;
    RECORD(TradePointData, (engine::Record), (point_consume_list, lv_limit))
};

}  // namespace game
