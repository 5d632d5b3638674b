/*
 * Sends the requests of the mailbox and turns their replies into a stored list and events. Taking
 * a reward, deleting and returning gifts go through reloadAndCheckSuccess(), which requests the
 * list again and only then looks at the outcome. Opening a letter needs no reload, because
 * onOpen() changes the stored record itself.
 */
#include "game/modules/mail/MailModel.h"

#include "game/base/Notices.h"
#include "game/net/cmd/FriendShipCmd.h"
#include "game/net/cmd/MailCmd.h"

namespace game::mail {

namespace {

constexpr ServiceOptions QUERY_OPTIONS{.success = SuccessIf::NotZero};
constexpr ServiceOptions CHANGE_OPTIONS{.success = SuccessIf::NotZero, .dropsRepeats = true};
// The data of "badgeResult". The city shows the badge for any value except 0.
constexpr int UNTAKEN_FLAG = 1, UNREAD_FLAG = 3;

}  // namespace

void MailModel::initialize() {
    // The returned handler keeps only the pointer to the event's name, so the name must live as
    // long as the service. String literals do.
    const auto reloadAndRaise = [this](const char* event) {
        return [this, event](const Reply& reply) {
            if (reloadAndCheckSuccess(reply))
                dispatch(event);
        };
    };
    addRequest("getMailListRequest", MailCmd::GET_MAIL_LIST, &MailModel::onList, QUERY_OPTIONS);
    addRequest("openMailRequest", MailCmd::OPEN_MAIL, &MailModel::onOpen, QUERY_OPTIONS);
    addRequest("sendMailRequest", MailCmd::SEND_NEW_MAIL, &MailModel::onSend, CHANGE_OPTIONS);
    addService("getMailRewardRequest", MailCmd::GET_MAIL_REWARD, reloadAndRaise("getMailRewardResult"),
               CHANGE_OPTIONS);
    addService("deleteMailRequest", MailCmd::DELETE_MAIL, reloadAndRaise("deleteMailResult"), CHANGE_OPTIONS);
    addService("dealMailRequest", MailCmd::BATCH_DEL_MAIL, reloadAndRaise("dealMailResult"), CHANGE_OPTIONS);
    addService("ReturnEnergyRequest", FriendShipCmd::RETURN_ENERGY, &MailModel::onReturnEnergy,
               CHANGE_OPTIONS);
    addService("GetEnergyInfoRequest", FriendShipCmd::GET_ENERGY_INFO, &MailModel::onEnergyInfo);
}

void MailModel::checkNewMail() {
    isBadgeRequested = true;
    request("getMailListRequest");
}

void MailModel::onList(const Reply& reply) {
    mailList = reply.value["mailInfoVO"].records<MailInfoData>();
    // The flag is read and cleared in one step, so one list after checkNewMail() raises the badge,
    // and later lists count as loaded for the window.
    if (std::exchange(isBadgeRequested, false))
        raiseBadge();
    else
        dispatch("mailListLoaded");
    dispatch("getMailListResult");
}

void MailModel::raiseBadge() {
    // The first letter that needs attention decides the value: 3 if it is unread, 1 if it is read
    // but its attachment is untaken. Without such a letter, no event is raised.
    for (const auto& mail : mailList)
        if (!mail->isRead() || mail->hasUntakenAttachment()) {
            dispatch("badgeResult", mail->isRead() ? UNTAKEN_FLAG : UNREAD_FLAG);
            return;
        }
}

void MailModel::onOpen(const Reply& reply) {
    // The letter must be marked before the event goes out. The window then selects its row again,
    // and would send "openMail" once more for a letter that is still unread.
    for (const auto& mail : mailList)
        if (mail->id == reply.request["id"].toInt())
            mail->mtype = 1;
    dispatch("getMailListResult");
}

void MailModel::onSend(const Reply& reply) {
    dispatch("sendMailResult");
    showMessageOf(reply);
}

// The list is loaded in every case. Without a reply, nobody knows whether the request was carried out, and a
// refusal may mean that the letter no longer exists.
bool MailModel::reloadAndCheckSuccess(const Reply& reply) {
    request("getMailListRequest");
    return reply.acceptedOrShowRefusal();
}

void MailModel::onReturnEnergy(const Reply& reply) {
    if (!reloadAndCheckSuccess(reply))
        return;
    showNotice("friendShip_success");
    dispatch("deleteEnergyMailResult");
}

void MailModel::onEnergyInfo(const Reply& reply) {
    // A reply without this number leaves the old text in place and raises nothing.
    if (!reply.value.has("cur_num"))
        return;
    curEnergy = reply.value["cur_num"].toText() + "/" + reply.value["total_num"].toText();
    dispatch("energyInfoResult");
}

}  // namespace game::mail
