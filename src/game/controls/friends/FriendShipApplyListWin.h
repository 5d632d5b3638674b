// The list of players who have asked to become friends, or members of a guild.
//
// It raises the bubbling events "friendShipProcRequest" with {user_id, proc_flag},
// "friendShipBatchAcceptRequest" and "friendShipBatchRejectRequest". Derived lists can raise other events.
#pragma once

#include "game/controls/friends/PlayerListPage.h"

namespace game {

class FriendShipApplyListWin : public PlayerListPage {
protected:
    void initialize() override;
    virtual Ref<ListCell> tileListItemRendererFactory();
    virtual void onFriendShipProcRefuse(Event& event);
    virtual void onFriendShipProcComfirm(Event& event);
    /// Refuses all players.
    virtual void onCleanHandler();
    /// Accepts all players.
    virtual void onAddFriendHandler();
};

}  // namespace game
