// Numbers of the requests and pushes for the campaign: chapters, missions, stamina and sweeps.
#pragma once

#include "game/net/Command.h"

namespace game {

struct MapCmd {
    static constexpr int DEST = 6;
    static constexpr Command OPEN_WORLD_MAP{DEST, 1};
    static constexpr Command OPEN_MAP{DEST, 2};
    static constexpr Command OPEN_AWARD_LIST{DEST, 3};
    static constexpr Command FIGHT_NPC{DEST, 4};
    static constexpr Command PRE_BUY_ORDERS{DEST, 5};
    static constexpr Command BUY_ORESERS{DEST, 6};
    static constexpr Command PRE_FAST_BATTLE{DEST, 7};
    static constexpr Command FAST_BATTLE{DEST, 8};
    static constexpr Command UPDATE_ORDER{DEST, 11};
    static constexpr Command GET_FAST_BATTLE_REWARD{DEST, 12};
    static constexpr Command FINISH_GET_REWARD{DEST, 13};

    /// With the push RECRUIT_OFFER, a hero offers his service after a mission. The request RECRUIT accepts
    /// the offer.
    static constexpr int PUSH_DEST = 100;
    static constexpr Command RECRUIT_OFFER{PUSH_DEST, 123};
    static constexpr int RECRUIT_DEST = 4;
    static constexpr Command RECRUIT{RECRUIT_DEST, 72};
};

}  // namespace game
