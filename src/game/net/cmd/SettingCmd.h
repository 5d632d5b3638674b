// Numbers of the requests for settings that the server stores, and for the page with the customer service.
#pragma once

namespace game {

struct SettingCmd {
    static constexpr int DEST = 19;
    static constexpr int SERVICE = 1;
    static constexpr int GET_INVITE_INFO = 4;
    static constexpr int SET_INVITE = 5;
};

}  // namespace game
