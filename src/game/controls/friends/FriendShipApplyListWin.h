// Those who ask to be accepted, as friends or by a guild.
//
// Unless overridden it bubbles "friendShipProcRequest" with {user_id, proc_flag},
// "friendShipBatchAcceptRequest" and "friendShipBatchRejectRequest".
#pragma once

#include "game/controls/friends/PlayerListPage.h"

namespace game {

class FriendShipApplyListWin : public PlayerListPage {
protected:
    void initialize() override;
    virtual Ref<ListCell> tileListItemRendererFactory();
    virtual void onFriendShipProcRefuse(Event& event);
    virtual void onFriendShipProcComfirm(Event& event);
    /// Refuse all.
    virtual void onCleanHandler();
    /// Accept all.
    virtual void onAddFriendHandler();
};

}  // namespace game
