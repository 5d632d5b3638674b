// One letter in the mailbox, and the kinds of attachments.
#pragma once

#include "engine/core/Record.h"

namespace game {

/// The kinds of attachments, with their ids in mail.table.
enum class AttachmentKind {
    Nothing,
    Experience,
    Silver,
    Merit,
    TowerCoins,
    Gold,
    BlueDiamonds,
    Item,
    Card,
    VipPack,
    Medals,
    RandomItem,
    /// The first of seven kinds of reputation.
    FirstReputation
};

struct MailInfoData : engine::Record {
    /// Values of `status`: a letter from a player, and a gift of stamina from a friend. Letters from the game
    /// have lower values.
    static constexpr int FROM_PLAYER = 4, STAMINA_GIFT = 5;

    int id = 0;
    /// The name of the sender.
    std::string src_name;
    /// The title.
    std::string mtitle;
    /// 0 for an unread letter, 1 for a read one.
    int mtype = 0;
    std::string text;
    int status = 0;
    /// See attachmentKind().
    int attachment_type = 0;
    /// The id of the item or card.
    int attachment_value = 0;
    int attachment_num = 0;
    /// 1 after the player has taken the attachment.
    int attachment_status = 0;

    bool isRead() const { return mtype == 1; }
    bool isFromPlayer() const { return status >= FROM_PLAYER; }
    bool hasAttachment() const { return attachment_type > 0; }
    bool hasUntakenAttachment() const { return hasAttachment() && attachment_status != 1; }
    AttachmentKind attachmentKind() const { return static_cast<AttachmentKind>(attachment_type); }
    bool bringsItem() const {
        return attachmentKind() == AttachmentKind::Item || attachmentKind() == AttachmentKind::VipPack ||
               attachmentKind() == AttachmentKind::RandomItem;
    }
    bool bringsCard() const { return attachmentKind() == AttachmentKind::Card; }

    RECORD(MailInfoData, (engine::Record),
           (id, src_name, mtitle, mtype, text, status, attachment_type, attachment_value, attachment_num,
            attachment_status))
};

/// A row in the mailbox's list.
using MaiCheckData = MailInfoData;

}  // namespace game
