// A player in a list of friends, of applicants or of suggestions.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct FriendShipFriendVO : engine::Record {
    static constexpr int ONLINE = 1, OFFLINE = 2;

    int user_id = 0;
    std::string nick_name;
    int career_id = 0;
    int level = 0;
    /// Battle power
    int fight_var = 0;
    int online_state = 0;
    /// 1 male
    int sex = 0;
    /// He may still get a gift today.
    bool can_send = false;
    /// His id in the voice chat
    int msg_id = 0;
    /// Only the client's: he is invited to practise, and has not answered.
    bool isInvite = false;

    RECORD(FriendShipFriendVO, (engine::Record),
           (user_id, nick_name, career_id, level, fight_var, online_state, sex, can_send, msg_id, isInvite))
};

}  // namespace game
