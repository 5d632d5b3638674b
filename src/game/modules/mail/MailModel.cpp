#include "game/modules/mail/MailModel.h"

#include "game/base/Say.h"
#include "game/net/cmd/FriendShipCmd.h"
#include "game/net/cmd/MailCmd.h"

namespace game::mail {

namespace {

constexpr ServiceOptions ASKS{.success = SuccessIf::NotZero};
constexpr ServiceOptions CHANGES{.success = SuccessIf::NotZero, .once = true};
constexpr int UNTAKEN_FLAG = 1, UNREAD_FLAG = 3;

}  // namespace

void MailModel::initialize() {
    const auto raises = [this](const char* event) {
        return [this, event](const Reply& reply) {
            if (askAgainAfter(reply))
                dispatch(event);
        };
    };
    constexpr int MAIL = MailCmd::DEST, FRIENDS = FriendShipCmd::DEST;
    addService("getMailListRequest", MAIL, MailCmd::GET_MAIL_LIST, &MailModel::onList, ASKS);
    addService("openMailRequest", MAIL, MailCmd::OPEN_MAIL, &MailModel::onOpen, ASKS);
    addService("sendMailRequest", MAIL, MailCmd::SEND_NEW_MAIL, &MailModel::onSend, CHANGES);
    addService("getMailRewardRequest", MAIL, MailCmd::GET_MAIL_REWARD, raises("getMailRewardResult"),
               CHANGES);
    addService("deleteMailRequest", MAIL, MailCmd::DELETE_MAIL, raises("deleteMailResult"), CHANGES);
    addService("dealMailRequest", MAIL, MailCmd::BATCH_DEL_MAIL, raises("dealMailResult"), CHANGES);
    addService("ReturnEnergyRequest", FRIENDS, FriendShipCmd::RETURN_ENERGY, &MailModel::onReturnEnergy,
               CHANGES);
    addService("GetEnergyInfoRequest", FRIENDS, FriendShipCmd::GET_ENERGY_INFO, &MailModel::onEnergyInfo);
}

void MailModel::checkForNews() {
    isBadgeDue = true;
    request("getMailListRequest");
}

void MailModel::onList(const Reply& reply) {
    if (!reply.acceptedOrTold())
        return;
    mailList = reply.value["mailInfoVO"].records<MailInfoData>();
    if (std::exchange(isBadgeDue, false))
        checkBadge();
    dispatch("getMailListResult");
}

void MailModel::checkBadge() {
    for (const auto& mail : mailList)
        if (!mail->isRead() || mail->hasUntakenAttachment()) {
            dispatch("badgeResult", mail->isRead() ? UNTAKEN_FLAG : UNREAD_FLAG);
            return;
        }
}

void MailModel::onOpen(const Reply& reply) {
    if (!reply.acceptedOrTold())
        return;
    for (const auto& mail : mailList)
        if (mail->id == reply.request["id"].toInt())
            mail->mtype = 1;
    dispatch("getMailListResult");
}

void MailModel::onSend(const Reply& reply) {
    if (!reply.acceptedOrTold())
        return;
    dispatch("sendMailResult");
    sayMessageOf(reply);
}

// The list is loaded in every case. Without a reply, nobody knows whether the request was carried out, and a
// refusal may mean that the letter no longer exists.
bool MailModel::askAgainAfter(const Reply& reply) {
    request("getMailListRequest");
    return reply.acceptedOrTold();
}

void MailModel::onReturnEnergy(const Reply& reply) {
    if (!askAgainAfter(reply))
        return;
    say("friendShip_success");
    dispatch("deleteEnergyMailResult");
}

void MailModel::onEnergyInfo(const Reply& reply) {
    if (!reply.value.has("cur_num"))
        return;
    curEnergy = reply.value["cur_num"].toText() + "/" + reply.value["total_num"].toText();
    dispatch("energyInfoResult");
}

}  // namespace game::mail
