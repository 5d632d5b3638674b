// Says whether the server has done what the client has requested.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct ActionResult : engine::Record {
    int status = 0;
    /// 1 if the request has succeeded. For some services, every value except 0 means success.
    int result = 0;
    /// A message for the player.
    std::string msg;
    /// The following fields are filled only for some services.
    int task_id = 0;
    int gold = 0;
    int silver = 0;
    int orders = 0;
    int cold_time = 0;
    int tip_id = 0;
    int max_exp = 0;
    int level = 0;
    int exp = 0;
    RECORD(ActionResult, (engine::Record),
           (status, result, msg, task_id, gold, silver, orders, cold_time, tip_id, max_exp, level, exp))
};

}  // namespace game
