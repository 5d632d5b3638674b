// Numbers of the requests and pushes for friends: gifts of stamina, sparring, and the reward for sharing.
#pragma once

namespace game {

struct FriendShipCmd {
    static constexpr int DEST = 20;
    static constexpr int GET_INFO = 1;
    /// Accepts or refuses a new friend, see ACCEPT and REFUSE.
    static constexpr int FRIEND_PROC = 2;
    static constexpr int ADD_FRIEND = 3;
    static constexpr int REFRESH_FRIEND = 4;
    static constexpr int BATCH_ACCEPT = 5;
    static constexpr int BATCH_REJECT = 6;
    static constexpr int BATCH_ADD = 7;
    static constexpr int DEL_FRIEND = 8;
    static constexpr int INVITE_TRAIN = 9;
    static constexpr int ACCEPT_TRAIN = 10;
    static constexpr int REJECT_TRAIN = 11;
    static constexpr int CANCEL_INVITE = 12;
    static constexpr int GIVE_ENERGY = 13;
    static constexpr int RETURN_ENERGY = 14;
    static constexpr int GET_ENERGY_INFO = 15;

    /// Values of `proc_flag` in the request FRIEND_PROC.
    static constexpr int ACCEPT = 1, REFUSE = 2;

    static constexpr int PUSH_DEST = 100;
    static constexpr int INVITE_ACTION = 122;

    static constexpr int DEST_FACEBOOK = 32;
    static constexpr int GET_FB_INFO = 1;
    static constexpr int GIVE_FB_AWARD = 2;
};

}  // namespace game
