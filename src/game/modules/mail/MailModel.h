// The mailbox as the server last listed it.
//
// Raises "getMailListResult" when the list has changed, and after the first list "badgeResult" with the flag for
// the city, if anything waits. After what was done: "getMailRewardResult", "deleteMailResult",
// "deleteEnergyMailResult", "sendMailResult", "energyInfoResult".
#pragma once

#include "game/base/Model.h"
#include "game/records/mail/MailInfoData.h"

namespace game::mail {

class MailModel : public Model {
public:
    void initialize() override;

    /// Asks for the list, which then decides about the city's badge.
    void checkForNews();

    std::vector<Ref<MailInfoData>> mailList;
    /// Gifts taken today, such as "3/20".
    std::string curEnergy;

private:
    void onList(const Reply& reply);
    void onOpen(const Reply& reply);
    void onSend(const Reply& reply);
    void onReturnEnergy(const Reply& reply);
    void onEnergyInfo(const Reply& reply);
    /// For a request that changes the mailbox: true when it was done.
    bool askAgainAfter(const Reply& reply);
    void checkBadge();

    bool isBadgeDue = false;
};

}  // namespace game::mail
