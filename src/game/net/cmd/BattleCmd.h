// Numbers of the requests that a player sends during a battle.
#pragma once

#include "game/net/Command.h"

namespace game {

struct BattleCmd {
    /// The values of `cold_time` if the server refuses to start a battle.
    enum Refusal { NO_STAMINA = 99998, DECK_NOT_READY };

    static constexpr int DEST = 2;
    static constexpr Command MATCH{DEST, 1};
    static constexpr Command SEND_CARD{DEST, 3};
    static constexpr Command END_ROUND{DEST, 4};
    static constexpr Command SET_AUTO{DEST, 5};
    static constexpr Command SET_MANUAL{DEST, 6};
    static constexpr Command REMOVE_CARD{DEST, 7};
    static constexpr Command SURRENDER{DEST, 8};
    /// The time for this turn is over.
    static constexpr Command COUNT_DOWN{DEST, 9};
    static constexpr Command AUTO_FIGHT{DEST, 10};
    static constexpr Command BEGIN_COUNT{DEST, 11};
    static constexpr Command OWN_ROUND{DEST, 12};
    /// Replays the report of an earlier battle.
    static constexpr Command REPORT{DEST, 13};
    static constexpr Command USER_SHUFFLE{DEST, 14};
    static constexpr Command SHUFFLE_END{DEST, 15};
    /// The battle's screen has been built.
    static constexpr Command LOAD_END{DEST, 16};
    /// Requests the current state of a battle, to continue it after a lost connection.
    static constexpr Command RELOAD_INFO{DEST, 17};
    static constexpr Command GUIDE_BATTLE{DEST, 18};
};

}  // namespace game
