// The three lists of people, and the invitation to practise that is under way.
//
// Raises "openFriendShipResult", "friendShipProcResult", "friendShipDelFriendResult",
// "friendShipBatchAcceptResult" and "friendShipBatchRejectResult" when the count may have changed;
// "friendShipRefreshResult" and "friendShipBatchAddResult" for other suggestions; "GetFaceBookInfoResult", and
// "GiveFaceBookAwardResult" with the reward's status.
#pragma once

#include "game/base/Model.h"
#include "game/controls/FightStarter.h"
#include "game/records/friendShip/FriendShipFriendVO.h"
#include "game/records/friendShip/FriendShipNumVO.h"
#include "kit/ListCollection.h"

namespace game::friendShip {

class FriendShipModel : public Model {
public:
    void initialize() override;

    /// Asks for all three lists.
    void refresh();
    /// The friend who has yet to answer the player's invitation, or null.
    Ref<FriendShipFriendVO> friendInviteItemData() const;
    /// Ends the invitation, if there is one.
    void updataFriendItem();

    static void removeRow(kit::ListCollection& list, const Value& userId);

    const Ref<kit::ListCollection> friendListCollection = make<kit::ListCollection>();
    const Ref<kit::ListCollection> applyListCollection = make<kit::ListCollection>();
    const Ref<kit::ListCollection> inviteListCollection = make<kit::ListCollection>();
    Ref<FriendShipNumVO> friendShipNumData = make<FriendShipNumVO>();
    /// What the day's first share earns.
    int silver = 0;

protected:
    void onDispose() override;

private:
    using Handler = void (FriendShipModel::*)(const Reply& reply);
    void addChange(std::string_view name, int cmd, Handler answer, const ServiceOptions& options);
    void addListServices();
    void addPracticeServices();
    void addShareServices();

    void onInfo(const Reply& reply);
    void onProc(const Reply& reply);
    void onRefresh(const Reply& reply);
    void onBatchAccept(const Reply& reply);
    void onBatchReject(const Reply& reply);
    void onBatchAdd(const Reply& reply);
    void onDelFriend(const Reply& reply);
    void onGiveEnergy(const Reply& reply);
    void onInviteTrain(const Reply& reply);
    void onCancelInvite(const Reply& reply);
    void onInviteAction(const Reply& reply);
    void onShareInfo(const Reply& reply);
    void onShareAward(const Reply& reply);

    void takeCount(const Value& count);
    /// False when he is not listed.
    bool markInvited(bool isInvited);

    // By id, since each info reply brings new rows.
    int invitedId = 0;
    const Ref<FightStarter> fight = make<FightStarter>();
};

}  // namespace game::friendShip
