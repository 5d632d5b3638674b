// One mail of the mailbox.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct MailInfoData : engine::Record {
    /// Values of `status`; all below them are the system's.
    static constexpr int FROM_PLAYER = 4, ENERGY = 5;
    /// The item that stands for stamina.
    static constexpr int STAMINA_ITEM = 2222221;

    int id = 0;
    std::string src_name;
    std::string mtitle;
    /// 0 unread, 1 read
    int mtype = 0;
    std::string text;
    int status = 0;
    /// The id of a MailTypeData; 0 for none
    int attachment_type = 0;
    /// Which item or card
    int attachment_value = 0;
    int attachment_num = 0;
    /// 1 once it is taken
    int attachment_status = 0;

    bool isRead() const { return mtype == 1; }
    bool isFromFriend() const { return status >= FROM_PLAYER; }
    bool hasAttachment() const { return attachment_type > 0; }
    bool hasUntakenAttachment() const { return hasAttachment() && attachment_status != 1; }
    bool bringsItem() const { return attachment_type == 7 || attachment_type == 9 || attachment_type == 11; }
    bool bringsCard() const { return attachment_type == 8; }

    RECORD(MailInfoData, (engine::Record),
           (id, src_name, mtitle, mtype, text, status, attachment_type, attachment_value, attachment_num,
            attachment_status))
};

/// A row of the window's list.
using MaiCheckData = MailInfoData;

}  // namespace game
