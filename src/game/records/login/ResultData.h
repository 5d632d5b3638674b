// The answer of the login server.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct ResultData : engine::Record {
    /// What the client has to do next. See LoginModel for the values.
    int status = 0;
    int user_id = 0;
    std::string user_name;
    /// The name and the id of the player's account.
    std::string p_name;
    std::string p_uid;
    /// "0" for a normal account, other texts for a guest's account.
    std::string p_status;
    int server_id = 0;
    /// Whether there is a new version of the program, and whether the player must install it.
    int b_new_version = 0;
    int b_force_update = 0;
    /// The address of the new version, without "http://".
    std::string updateUrl;
    /// The key with which the client signs in to the game server.
    std::string token;
    RECORD(ResultData, (engine::Record),
           (status, user_id, user_name, p_name, p_uid, p_status, server_id, b_new_version, b_force_update,
            updateUrl, token))
};

}  // namespace game
