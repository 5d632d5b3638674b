// Numbers of the requests for the mailbox.
#pragma once

namespace game {

struct MailCmd {
    static constexpr int DEST = 13;
    static constexpr int GET_MAIL_LIST = 1;
    static constexpr int OPEN_MAIL = 2;
    static constexpr int SEND_NEW_MAIL = 3;
    static constexpr int GET_MAIL_REWARD = 4;
    static constexpr int DELETE_MAIL = 5;
    static constexpr int DEAL_MAIL_BATCH = 6;
    static constexpr int BATCH_DEL_MAIL = 7;

    /// Values of `proc_type` in the request BATCH_DEL_MAIL: the tab of the mailbox whose read letters shall
    /// be deleted.
    static constexpr int SYSTEM_TAB = 1, FRIEND_TAB = 2;
};

}  // namespace game
