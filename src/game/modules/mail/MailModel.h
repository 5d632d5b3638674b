// Keeps the letters in the player's mailbox, as the server has sent them last. Letters that the player has
// read since then are marked as read.
//
// Raises these events:
// - "getMailListResult" when the list has been loaded or a letter has been read. If it has been loaded for the
//   window, raises "mailListLoaded" before it.
// - "badgeResult" after checkNewMail(), if a letter is unread or has an untaken attachment.
// - "getMailRewardResult", "deleteMailResult", "deleteEnergyMailResult", "dealMailResult", "sendMailResult"
//   and "energyInfoResult" after successful requests.
#pragma once

#include "game/base/Model.h"
#include "game/records/mail/MailInfoData.h"

namespace game::mail {

class MailModel : public Model {
public:
    void initialize() override;

    /// Loads the list, and shows a badge in the city if a letter is unread or its attachment has not been
    /// taken.
    void checkNewMail();

    std::vector<Ref<MailInfoData>> mailList;
    /// The number of stamina gifts that the player has taken today, and their limit, such as "3/20".
    std::string curEnergy;

private:
    void onList(const Reply& reply);
    void onOpen(const Reply& reply);
    void onSend(const Reply& reply);
    void onReturnEnergy(const Reply& reply);
    void onEnergyInfo(const Reply& reply);
    /// Loads the list again after a request that changes the mailbox. Returns whether the request was
    /// successful; if not, the player reads the reason.
    bool reloadAndCheckSuccess(const Reply& reply);
    void raiseBadge();

    bool isBadgeRequested = false;
};

}  // namespace game::mail
