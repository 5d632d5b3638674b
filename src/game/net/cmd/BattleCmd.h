// Numbers of the requests that a player sends during a battle.
#pragma once

namespace game {

struct BattleCmd {
    static constexpr int DEST = 2;
    static constexpr int MATCH = 1;
    static constexpr int SEND_CARD = 3;
    static constexpr int END_ROUND = 4;
    static constexpr int SET_AUTO = 5;
    static constexpr int SET_MANUAL = 6;
    static constexpr int REMOVE_CARD = 7;
    static constexpr int SURRENDER = 8;
    /// The time for this turn is over.
    static constexpr int COUNT_DOWN = 9;
    static constexpr int AUTO_FIGHT = 10;
    static constexpr int BEGIN_COUNT = 11;
    static constexpr int OWN_ROUND = 12;
    /// Replays the report of an earlier battle.
    static constexpr int REPORT = 13;
    static constexpr int USER_SHUFFLE = 14;
    static constexpr int SHUFFLE_END = 15;
    /// The battle's screen has been built.
    static constexpr int LOAD_END = 16;
    /// Requests the current state of a battle, to continue it after a lost connection.
    static constexpr int RELOAD_INFO = 17;
    static constexpr int GUIDE_BATTLE = 18;
};

}  // namespace game
