// A player in the list of friends, of applicants or of suggestions.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct FriendShipFriendVO : engine::Record {
    /// The values of `online_state`.
    static constexpr int ONLINE = 1, OFFLINE = 2;

    int user_id = 0;
    std::string nick_name;
    int career_id = 0;
    int level = 0;
    /// The power of the player's deck.
    int fight_var = 0;
    int online_state = 0;
    /// 1 for male, 0 for female.
    int sex = 0;
    /// Whether this friend can still receive a gift today.
    bool can_send = false;
    /// The player's id in the voice chat.
    int msg_id = 0;
    /// Whether the player is invited to spar and has not answered yet. Only the client fills this field.
    bool isInvite = false;

    RECORD(FriendShipFriendVO, (engine::Record),
           (user_id, nick_name, career_id, level, fight_var, online_state, sex, can_send, msg_id, isInvite))
};

}  // namespace game
