/*
 * Keeps the friends, the applicants and the suggested players in three collections, and changes
 * them when the server replies. A handler updates a collection or friendShipNumData first, and
 * then dispatches the event for the controller. Changes registered with addChangeService() can
 * load the lists again after a failure, which brings the screen back to the server's state. The
 * invitation to spar is kept apart from the rows, in invitedId, so that it outlasts a reload.
 * updataFriendItem() ends it.
 */
#include "game/modules/friendShip/FriendShipModel.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "game/base/Notices.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/net/SocketConnection.h"
#include "game/net/cmd/FriendShipCmd.h"
#include "game/records/common/UserData.h"
#include "game/records/friendShip/FriendInviteVO.h"

namespace game::friendShip {

using kit::ListCollection;
using Cmd = FriendShipCmd;
using Self = FriendShipModel;

namespace {

constexpr ServiceOptions CHANGE_OPTIONS{.dropsRepeats = true};
constexpr ServiceOptions TOP_LEVEL_OPTIONS{
    .result = ResultAt::TopLevel, .success = SuccessIf::NotZero, .dropsRepeats = true};

// Returns the players in a new order: those who are online first, then by level, with the highest first.
std::vector<Ref<FriendShipFriendVO>> sortedPlayers(const Value& rows) {
    auto players = rows.records<FriendShipFriendVO>();
    // The pairs are compared by online_state first, where the lower value wins, and then by the
    // negated level. For (state, level), the players (1, 50), (0, 12), (0, 30) become (0, 30), (0,
    // 12), (1, 50). Equal players keep the server's order. The level is widened first, so that
    // negating it can't overflow.
    std::ranges::stable_sort(players, {}, [](const auto& player) {
        return std::pair(player->online_state, -std::int64_t{player->level});
    });
    return players;
}

// Returns the first row with this id, or null if there is none. A caller that changes the row must
// then pass it to update() of the list.
Ref<FriendShipFriendVO> findRow(const ListCollection& list, int userId) {
    for (const Value& entry : list.items())
        if (const auto row = entry.as<FriendShipFriendVO>(); row->user_id == userId)
            return row;
    return nullptr;
}

// Shows the server's message after a success and after a refusal. Returns whether the request was successful.
bool showResult(const Reply& reply) {
    showMessageOf(reply);
    return reply.accepted();
}

}  // namespace

void FriendShipModel::initialize() {
    for (const auto& list : {friendListCollection, applyListCollection, inviteListCollection})
        list->setKey("user_id");
    addListServices();
    addSparServices();
    addShareServices();
}

void FriendShipModel::addListServices() {
    addRequest("friendShipGetInfoService", Cmd::GET_INFO, &Self::onLists,
               {.reloadService = "friendShipGetInfoService"});
    addChangeService("friendShipProcService", Cmd::FRIEND_PROC, &Self::onApplicationAnswered, CHANGE_OPTIONS);
    // If the request is about a suggested player, he has already been removed from the suggestions. If it
    // fails, the lists are loaded again.
    addService("friendShipAddService", Cmd::ADD_FRIEND, [](const Reply& reply) { showResult(reply); },
               {.reloadService = "friendShipGetInfoService"});
    addRequest("friendShipRefreshService", Cmd::REFRESH_FRIEND, &Self::onSuggestions, {.bringsList = true});
    addChangeService("friendShipBatchAcceptService", Cmd::BATCH_ACCEPT, &Self::onBatchAccept, CHANGE_OPTIONS);
    addChangeService("friendShipBatchRejectService", Cmd::BATCH_REJECT, &Self::onBatchReject, CHANGE_OPTIONS);
    addChangeService("friendShipBatchAddService", Cmd::BATCH_ADD, &Self::onBatchAdd, CHANGE_OPTIONS);
    addChangeService("friendShipDelFriendService", Cmd::DEL_FRIEND, &Self::onFriendRemoved, CHANGE_OPTIONS);
    addChangeService("GiveEnergyResult", Cmd::GIVE_ENERGY, &Self::onGiftSent, TOP_LEVEL_OPTIONS);
}

// Adds a request that changes the lists. If it is refused or gets no reply, the lists on the screen may be
// wrong, so the model loads them again. A refused gift is an exception: the row only loses its button.
void FriendShipModel::addChangeService(std::string_view name, Command command, Handler handler,
                                       const ServiceOptions& options) {
    // The handler runs before the check, so the lists that a reload brings later replace whatever
    // it has changed.
    const auto onReply = [this, handler, isGift = command == Cmd::GIVE_ENERGY](const Reply& reply) {
        (this->*handler)(reply);
        // For a gift, only a missing reply counts. For the other changes, a refusal counts too:
        // after a refused deletion, for example, the reload brings back the row that the
        // controller has removed.
        const bool isOutdated = isGift ? reply.value.isNone() : !reply.accepted();
        if (isOutdated && SocketConnection::instance().isConnected())
            refresh();
    };
    addService(name, command, onReply, options);
}

void FriendShipModel::refresh() {
    request("friendShipGetInfoService", {{"user_id", DataManager::userData->id}});
}

void FriendShipModel::addSparServices() {
    addChangeService("friendShipInviteTrainService", Cmd::INVITE_TRAIN, &Self::onSparInvitation,
                     TOP_LEVEL_OPTIONS);
    addService("friendShipCancelInviteService", Cmd::CANCEL_INVITE, &Self::onSparCancelled,
               TOP_LEVEL_OPTIONS);
    addPush(Cmd::INVITE_ACTION, &Self::onSparAnswer);
    // The start of the battle and the loss of the connection both end the invitation. Otherwise
    // invitedId would stay set, and the controller would go on turning down new invitations.
    fightStarter->on("BattleStart", this, &Self::updataFriendItem);
    gameEvents().on("ConnectionLost", this, &Self::updataFriendItem);
}

void FriendShipModel::addShareServices() {
    addService("GetFaceBookInfo", Cmd::GET_FB_INFO, &Self::onShareInfo);
    // The award is a push: no request in this model asks for it.
    addPush(Cmd::GIVE_FB_AWARD, &Self::onShareAward, ResultAt::Anywhere);
}

// The lists ------------------------------------------------------------------------------------------------

void FriendShipModel::removeRow(ListCollection& list, const Value& userId) {
    // The row may already be gone, for example if a reload arrives before the reply to an
    // application. Then nothing happens.
    if (const auto row = findRow(list, userId.toInt()))
        list.remove(row);
}

void FriendShipModel::setFriendCount(const Value& count) {
    // If the value can't be converted, the last record stays in place instead of being replaced by
    // null.
    if (auto record = count.to<FriendShipNumVO>())
        friendShipNumData = std::move(record);
}

void FriendShipModel::onLists(const Reply& reply) {
    friendListCollection->replaceAll(sortedPlayers(reply.value["friend_list"]));
    // Unlike the other two lists, the applicants stay in the server's order.
    applyListCollection->replaceAll(reply.value["apply_list"].records<FriendShipFriendVO>());
    inviteListCollection->replaceAll(sortedPlayers(reply.value["invite_list"]));
    // The new rows replace the marked one, so the mark is set again from invitedId, after the
    // friends have been stored. If there is no invitation, or the invited friend is no longer in
    // the list, the state is cleared instead.
    if (!markInvited(true))
        updataFriendItem();
    setFriendCount(reply.value["num_info"]);
    dispatch("openFriendShipResult");
}

void FriendShipModel::onApplicationAnswered(const Reply& reply) {
    if (!showResult(reply))
        return;
    // The answer is taken from the request that was sent. Only an acceptance adds a friend, so a
    // cur_num of 4 becomes 5. The applicant's row goes in both cases.
    if (reply.request["proc_flag"].toInt() == Cmd::ACCEPT)
        ++friendShipNumData->cur_num;
    removeRow(*applyListCollection, reply.request["user_id"]);
    dispatch("friendShipProcResult");
}

void FriendShipModel::onSuggestions(const Reply& reply) {
    inviteListCollection->replaceAll(sortedPlayers(reply.value));
    dispatch("friendShipRefreshResult");
}

void FriendShipModel::onBatchAccept(const Reply& reply) {
    if (!showResult(reply))
        return;
    const Value info = reply.value["friendinfo"];
    // The reply names the applicants who remain, so the list is replaced and not simply emptied as
    // in onBatchReject().
    applyListCollection->replaceAll(info["apply_list"].records<FriendShipFriendVO>());
    setFriendCount(info["num_info"]);
    dispatch("friendShipBatchAcceptResult");
}

void FriendShipModel::onBatchReject(const Reply& reply) {
    if (!showResult(reply))
        return;
    applyListCollection->removeAll();
    dispatch("friendShipBatchRejectResult");
}

void FriendShipModel::onBatchAdd(const Reply& reply) {
    if (!showResult(reply))
        return;
    inviteListCollection->removeAll();
    dispatch("friendShipBatchAddResult");
}

// The friend has already been removed from the list. If the server refuses, addChangeService() loads the
// lists again.
void FriendShipModel::onFriendRemoved(const Reply& reply) {
    if (!reply.acceptedOrShowRefusal())
        return;
    showNotice("friendShip_shanchuchenggong");
    // The count is lowered only after a success. A refusal has returned above, so it leaves the
    // number as it was.
    --friendShipNumData->cur_num;
    dispatch("friendShipDelFriendResult");
}

// Removes the button for the gift, also after a refusal.
void FriendShipModel::onGiftSent(const Reply& reply) {
    // Without a reply, it is unknown whether the gift was sent, so the button stays until
    // addChangeService() has loaded the lists again.
    if (reply.value.isNone())
        return;
    if (reply.acceptedOrShowRefusal())
        showNotice("friendShip_success");
    // The list may have been replaced since the request, so the row is looked up again and may be
    // missing.
    if (const auto row = findRow(*friendListCollection, reply.request["user_id"].toInt())) {
        row->can_send = false;
        friendListCollection->update(row);
    }
}

// Sparring -------------------------------------------------------------------------------------------------

Ref<FriendShipFriendVO> FriendShipModel::friendInviteItemData() const {
    // An invitedId of 0 means that there is no invitation. The result is also null if the invited
    // friend is not in the list.
    return invitedId ? findRow(*friendListCollection, invitedId) : nullptr;
}

// Returns whether the invited friend was found. onLists() uses this to notice that an invitation
// has lost its row.
bool FriendShipModel::markInvited(bool isInvited) {
    const auto row = friendInviteItemData();
    if (!row)
        return false;
    row->isInvite = isInvited;
    friendListCollection->update(row);
    return true;
}

void FriendShipModel::updataFriendItem() {
    // The mark must go before invitedId is cleared, because markInvited() finds the row by this
    // id. In the other order, the row would stay marked.
    markInvited(false);
    invitedId = 0;
    fightStarter->cancel();
}

void FriendShipModel::onSparInvitation(const Reply& reply) {
    if (reply.value.isNone())
        log("被邀请玩家数据异常！");
    if (!reply.acceptedOrShowRefusal())
        return;
    // The id must be stored before markInvited() is called, which looks for the row with it.
    invitedId = reply.request["user_id"].toInt();
    markInvited(true);
    showNotice("friendShip_send");
    // From here on, the battle may start. updataFriendItem() cancels this expectation if the
    // invitation ends in another way.
    fightStarter->expectBattle({.music = "arenaBattle"});
}

// The window can't be closed while an invitation waits for its answer. So this ends the invitation in every
// case, even if the server refuses.
void FriendShipModel::onSparCancelled(const Reply& reply) {
    if (reply.value.isNone())
        log("被取消玩家数据异常！");
    updataFriendItem();
    if (reply.acceptedOrShowRefusal())
        showNotice("friendShip_cancelled");
}

void FriendShipModel::onSparAnswer(const Reply& reply) {
    // REFUSED and ENDED both end the player's own invitation, but only a refusal shows a notice.
    // WITHDRAWN leaves invitedId alone and only passes the user_id to the "copy" module.
    const int status = reply.value["status"].toInt();
    if (status == FriendInviteVO::REFUSED)
        showNotice("friendShip_rejust");
    if (status == FriendInviteVO::REFUSED || status == FriendInviteVO::ENDED)
        updataFriendItem();
    if (status == FriendInviteVO::WITHDRAWN)
        ModuleManager::tell("copy", "ChallengeWithdrawn", reply.value["user_id"]);
}

// Sharing --------------------------------------------------------------------------------------------------

void FriendShipModel::onShareInfo(const Reply& reply) {
    if (!reply.accepted())
        return;
    // The amount is kept because the controller needs it twice: now for the offer in the window,
    // and later for the reward, whose event carries only a status.
    silver = reply.value["silver"].toInt();
    dispatch("GetFaceBookInfoResult");
}

void FriendShipModel::onShareAward(const Reply& reply) {
    // An accepted push need not mean a reward: the status goes along, and the controller decides
    // by it.
    if (reply.accepted())
        dispatch("GiveFaceBookAwardResult", reply.value["status"]);
}

}  // namespace game::friendShip
