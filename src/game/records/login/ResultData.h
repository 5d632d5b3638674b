// What the login server answered.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct ResultData : engine::Record {
    /// What comes next; see LoginModel.
    int status = 0;
    int user_id = 0;
    std::string user_name;
    std::string p_name;
    std::string p_uid;
    /// Not "0" for a guest's account.
    std::string p_status;
    int server_id = 0;
    int b_new_version = 0;
    int b_force_update = 0;
    /// Without the "http://" before it.
    std::string updateUrl;
    std::string token;
    RECORD(ResultData, (engine::Record),
           (status, user_id, user_name, p_name, p_uid, p_status, server_id, b_new_version, b_force_update,
            updateUrl, token))
};

}  // namespace game
