// Numbers of the requests and pushes for friends: gifts of stamina, sparring, and the reward for sharing.
#pragma once

#include "game/net/Command.h"

namespace game {

struct FriendShipCmd {
    static constexpr int DEST = 20;
    static constexpr Command GET_INFO{DEST, 1};
    /// Accepts or refuses a new friend, see ACCEPT and REFUSE.
    static constexpr Command FRIEND_PROC{DEST, 2};
    static constexpr Command ADD_FRIEND{DEST, 3};
    static constexpr Command REFRESH_FRIEND{DEST, 4};
    static constexpr Command BATCH_ACCEPT{DEST, 5};
    static constexpr Command BATCH_REJECT{DEST, 6};
    static constexpr Command BATCH_ADD{DEST, 7};
    static constexpr Command DEL_FRIEND{DEST, 8};
    static constexpr Command INVITE_TRAIN{DEST, 9};
    static constexpr Command ACCEPT_TRAIN{DEST, 10};
    static constexpr Command REJECT_TRAIN{DEST, 11};
    static constexpr Command CANCEL_INVITE{DEST, 12};
    static constexpr Command GIVE_ENERGY{DEST, 13};
    static constexpr Command RETURN_ENERGY{DEST, 14};
    static constexpr Command GET_ENERGY_INFO{DEST, 15};

    /// Values of `proc_flag` in the request FRIEND_PROC.
    static constexpr int ACCEPT = 1, REFUSE = 2;

    static constexpr int PUSH_DEST = 100;
    static constexpr Command INVITE_ACTION{PUSH_DEST, 122};

    static constexpr int DEST_FACEBOOK = 32;
    static constexpr Command GET_FB_INFO{DEST_FACEBOOK, 1};
    static constexpr Command GIVE_FB_AWARD{DEST_FACEBOOK, 2};
};

}  // namespace game
