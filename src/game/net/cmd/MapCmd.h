// Numbers of the requests and pushes for the campaign: chapters, missions, stamina and sweeps.
#pragma once

namespace game {

struct MapCmd {
    static constexpr int DEST = 6;
    static constexpr int OPEN_WORLD_MAP = 1;
    static constexpr int OPEN_MAP = 2;
    static constexpr int OPEN_AWARD_LIST = 3;
    static constexpr int FIGHT_NPC = 4;
    static constexpr int PRE_BUY_ORDERS = 5;
    static constexpr int BUY_ORESERS = 6;
    static constexpr int PRE_FAST_BATTLE = 7;
    static constexpr int FAST_BATTLE = 8;
    static constexpr int UPDATE_ORDER = 11;
    static constexpr int GET_FAST_BATTLE_REWARD = 12;
    static constexpr int FINISH_GET_REWARD = 13;

    /// With the push RECRUIT_OFFER, a hero offers his service after a mission. The request RECRUIT accepts
    /// the offer.
    static constexpr int PUSH_DEST = 100;
    static constexpr int RECRUIT_OFFER = 123;
    static constexpr int RECRUIT_DEST = 4;
    static constexpr int RECRUIT = 72;

    /// The value of `cold_time` in a refusal, if the player has too little stamina.
    static constexpr int NO_STAMINA = 99998;
};

}  // namespace game
