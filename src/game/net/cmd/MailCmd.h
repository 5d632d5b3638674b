// Numbers of the requests for the mailbox.
#pragma once

#include "game/net/Command.h"

namespace game {

struct MailCmd {
    static constexpr int DEST = 13;
    static constexpr Command GET_MAIL_LIST{DEST, 1};
    static constexpr Command OPEN_MAIL{DEST, 2};
    static constexpr Command SEND_NEW_MAIL{DEST, 3};
    static constexpr Command GET_MAIL_REWARD{DEST, 4};
    static constexpr Command DELETE_MAIL{DEST, 5};
    static constexpr Command DEAL_MAIL_BATCH{DEST, 6};
    static constexpr Command BATCH_DEL_MAIL{DEST, 7};

    /// Values of `proc_type` in the request BATCH_DEL_MAIL: the tab of the mailbox whose read letters shall
    /// be deleted.
    static constexpr int SYSTEM_TAB = 1, FRIEND_TAB = 2;
};

}  // namespace game
