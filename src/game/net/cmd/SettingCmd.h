// Commands of the settings that the server keeps.
#pragma once

namespace game {

struct SettingCmd {
    static constexpr int DEST = 19;
    static constexpr int SERVICE = 1;
    static constexpr int GET_INVITE_INFO = 4;
    static constexpr int SET_INVITE = 5;
};

}  // namespace game
