// The events that the activities window lists. A feature offers its own in one line:
//
//     offerActivity(server, {.type = 25, .description = "雇佣矿主，挖出宝石。"});
#pragma once

#include "localserver/player/Player.h"

namespace localserver {

class Server;

/// It runs for this week, from Monday to Sunday, and so for ever.
struct Activity {
    int type;
    std::string description = {};
    /// The rows of its table, for an event without a page of its own.
    Value rewards = Value::array();
    /// Without it, for everybody.
    std::function<bool(Player&)> isFor = {};
};

void offerActivity(Server& server, Activity activity);
/// How long those of this week still run.
int secondsOfActivities();

}  // namespace localserver
