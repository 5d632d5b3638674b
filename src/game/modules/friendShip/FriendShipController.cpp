/*
 * Passes the wishes of the friends window to the model as requests, and passes the model's results
 * back to the window. The model changes its collections first and then dispatches an event, and
 * the handlers here tell the view which part to show again. Additions and deletions take the
 * player's row away before the server has replied. The model loads the lists again if such a
 * request fails.
 */
#include "game/modules/friendShip/FriendShipController.h"

#include "game/base/Module.h"
#include "game/controls/Create.h"
#include "game/controls/items/RewardListTip.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/PlatformManager.h"

namespace game::friendShip {

void FriendShipController::initialize() {
    listenToView();
    listenToModel();
    owner()->on("friendShipAddRequest", this, &FriendShipController::onAdd);
    gameEvents().on("BackInGame", this, &FriendShipController::requestWindowData);
    onGameEventWhileShown("DayBegan", [this] { requestWindowData(); });
    requestWindowData();
}

void FriendShipController::listenToView() {
    view()->on("addedToStage", this, &FriendShipController::requestWindowData);
    view()->on("openFriendShipRequest", this, &FriendShipController::requestWindowData);
    requestOn("friendShipProcRequest", "friendShipProcService");
    requestOn("friendShipRefreshRequest", "friendShipRefreshService");
    requestOn("friendShipBatchAddRequest", "friendShipBatchAddService");
    requestOn("friendShipBatchRejectRequest", "friendShipBatchRejectService");
    requestOn("friendShipBatchAcceptRequest", "friendShipBatchAcceptService");
    requestOn("CancelInviteRequest", "friendShipCancelInviteService");
    view()->on("friendShipAddRequest", this, &FriendShipController::onAdd);
    view()->on("friendShipDelFriendRequest", this, &FriendShipController::onDelete);
    view()->on("InviteTrainRequest", this, &FriendShipController::onInvite);
    view()->on("SendOrderRequest", this, [this](Event& event) {
        // In spite of its ending, "GiveEnergyResult" is the name of a service here: the model
        // registers the sending of a gift under it.
        model()->request("GiveEnergyResult", {{"user_id", event.data["user_id"]}});
    });
    view()->on("ShareFaceBook", this,
               [](Event& event) { PlatformManager::ystraFacebookShare(event.data.toText()); });
}

void FriendShipController::listenToModel() {
    // These events follow a change of the friend count or of the applicants, so the numbers must
    // be shown again.
    for (const char* event : {"openFriendShipResult", "friendShipProcResult", "friendShipDelFriendResult",
                              "friendShipBatchAcceptResult", "friendShipBatchRejectResult"})
        model()->on(event, this, [this] { view()->setFriendNumData(); });
    // The player now sees all applicants, also those who have applied since he opened the window.
    model()->on("openFriendShipResult", this, [this] {
        // The lists can also be loaded while the window is not on the stage, for example after
        // "BackInGame". The flag then stays, because the player has not seen the applicants yet.
        if (view()->isOnStage())
            ModuleManager::tell("scene", "setFriendFlag", 0);
    });
    for (const char* event : {"friendShipRefreshResult", "friendShipBatchAddResult"})
        model()->on(event, this, [this] { view()->setFriendInviteListData(); });
    model()->on("GetFaceBookInfoResult", this, [this] { view()->setShareReward(model()->silver); });
    model()->on("GiveFaceBookAwardResult", this, &FriendShipController::onShareAward);
}

void FriendShipController::requestWindowData() {
    model()->refresh();
    model()->request("GetFaceBookInfo");
}

void FriendShipController::onAdd(Event& event) {
    // Only data with a user_id can mean a row of the suggestions. Other data goes to the server
    // without a change to the lists.
    if (event.data.has("user_id")) {
        FriendShipModel::removeRow(*model()->inviteListCollection, event.data["user_id"]);
        view()->setFriendInviteListData();
    }
    model()->request("friendShipAddService", event.data);
}

void FriendShipController::onDelete(Event& event) {
    model()->request("friendShipDelFriendService", event.data);
    // Only the row goes now. The friend count waits for the server's reply.
    FriendShipModel::removeRow(*model()->friendListCollection, event.data["user_id"]);
}

void FriendShipController::onInvite(Event& event) {
    // Only one invitation can be open at a time. While the invited friend is found in the list,
    // another one is not sent.
    if (model()->friendInviteItemData())
        CustomAlert::show(text("friendShip_waiting"));
    else
        model()->request("friendShipInviteTrainService", event.data);
}

void FriendShipController::onShareAward(Event& event) {
    // Only status 1 shows a reward. It consists of silver alone, so the list of articles is empty,
    // and the amount comes from the last share information.
    if (event.data.toInt() == 1)
        RewardListTip::show(Value::array(), {.silver = model()->silver});
}

}  // namespace game::friendShip
