/*
 * Fills a PlayerListPage with applicants and turns taps into requests. The two buttons below the
 * list answer all applicants at once, while each row answers for its own player. The handlers are
 * virtual, so a derived list can keep the wiring and raise other events.
 */
#include "game/controls/friends/FriendShipApplyListWin.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/friends/FriendShipListItemRenderer.h"

namespace game {

void FriendShipApplyListWin::initialize() {
    addList([this] { return tileListItemRendererFactory(); }, text("friendShip_zhuangtai"),
            text("friendShip_noApplicants"));
    addButton(1, "blue48", text("friendShip_quanbu") + text("friendShip_tongyi"))
        ->onTap(this, &FriendShipApplyListWin::onAddFriendHandler);
    addButton(0, "red48", text("friendShip_quanbu") + text("friendShip_jujue"))
        ->onTap(this, &FriendShipApplyListWin::onCleanHandler);
}

Ref<ListCell> FriendShipApplyListWin::tileListItemRendererFactory() {
    auto row = make<FriendShipListItemRenderer>(FriendShipListItemRenderer::APPLICANT);
    // The row's answers do not bubble, so they are caught on the row itself. Both handlers raise
    // the same request with the row's data, and `proc_flag` tells acceptance from refusal.
    row->on("friendShipProcComfirm", this, &FriendShipApplyListWin::onFriendShipProcComfirm);
    row->on("friendShipProcRefuse", this, &FriendShipApplyListWin::onFriendShipProcRefuse);
    return row;
}

void FriendShipApplyListWin::onFriendShipProcRefuse(Event& event) {
    bubble("friendShipProcRequest", event.data);
}

void FriendShipApplyListWin::onFriendShipProcComfirm(Event& event) {
    bubble("friendShipProcRequest", event.data);
}

void FriendShipApplyListWin::onCleanHandler() {
    bubble("friendShipBatchRejectRequest");
}

void FriendShipApplyListWin::onAddFriendHandler() {
    bubble("friendShipBatchAcceptRequest");
}

}  // namespace game
