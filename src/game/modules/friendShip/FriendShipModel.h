// Keeps the lists of friends, applicants and suggested players, and the invitation to spar that waits for an
// answer.
//
// The model raises these events:
// - "openFriendShipResult", "friendShipProcResult", "friendShipDelFriendResult",
//   "friendShipBatchAcceptResult" and "friendShipBatchRejectResult": the number of friends or of applicants
//   may have changed.
// - "friendShipRefreshResult" and "friendShipBatchAddResult": the suggestions have changed.
// - "GetFaceBookInfoResult": `silver` has been loaded.
// - "GiveFaceBookAwardResult": the player has shared the game. The data is 1 if he has earned the silver.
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

    /// Loads all three lists from the server.
    void refresh();
    /// Returns the friend whom the player has invited to spar and who has not answered yet, or null.
    Ref<FriendShipFriendVO> friendInviteItemData() const;
    /// Forgets the player's invitation to spar, and no longer waits for the battle. Sends no request.
    void updataFriendItem();

    static void removeRow(kit::ListCollection& list, const Value& userId);

    const Ref<kit::ListCollection> friendListCollection = make<kit::ListCollection>();
    const Ref<kit::ListCollection> applyListCollection = make<kit::ListCollection>();
    const Ref<kit::ListCollection> inviteListCollection = make<kit::ListCollection>();
    Ref<FriendShipNumVO> friendShipNumData = make<FriendShipNumVO>();
    /// The silver that the player earns with his first share of each day.
    int silver = 0;

private:
    using Handler = void (FriendShipModel::*)(const Reply& reply);
    void addChangeService(std::string_view name, Command command, Handler handler,
                          const ServiceOptions& options);
    void addListServices();
    void addSparServices();
    void addShareServices();

    void onLists(const Reply& reply);
    void onApplicationAnswered(const Reply& reply);
    void onSuggestions(const Reply& reply);
    void onBatchAccept(const Reply& reply);
    void onBatchReject(const Reply& reply);
    void onBatchAdd(const Reply& reply);
    void onFriendRemoved(const Reply& reply);
    void onGiftSent(const Reply& reply);
    void onSparInvitation(const Reply& reply);
    void onSparCancelled(const Reply& reply);
    void onSparAnswer(const Reply& reply);
    void onShareInfo(const Reply& reply);
    void onShareAward(const Reply& reply);

    void setFriendCount(const Value& count);
    /// Marks the invited friend in the list, or removes the mark. Returns false if no invited friend is in
    /// the list.
    bool markInvited(bool isInvited);

    // The id of the invited friend, or 0. This is not a reference to his row, because each reply with the
    // lists creates new rows.
    int invitedId = 0;
    const Ref<FightStarter> fightStarter = adopt(make<FightStarter>());
};

}  // namespace game::friendShip
