/*
 * Builds the controls that room windows share and turns the player's taps into requests. A tap on
 * a seat, and a tap that starts the battle or gets ready, must first pass a check that can refuse
 * it; then bubbleRequest adds the room's number and raises the event. Nothing here changes the
 * room itself. The picture and the effect of the main button follow from the state and the owner
 * in the model, so showMainButton has to run again when either of them changes.
 */
#include "game/controls/rooms/RoomWin.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/rooms/CommonRoomPlayerListCanvas.h"
#include "game/controls/windows/CustomAlert.h"
#include "kit/DoubleClick.h"

namespace game {

Ref<Control> RoomWin::addSeats(double x, double y, double scale) {
    const auto seats = add(make<CommonRoomPlayerListCanvas>(model()->session->seats), x, y);
    seats->setScale(scale);
    const auto onSeat = [&](const char* seatEvent, const char* request, auto isAllowed) {
        // The handler outlives addSeats, so it copies the event name, the request and the check
        // instead of referring to them.
        seats->on(seatEvent, this, [=, this](Event& event) {
            if (isAllowed(*event.data.as<RoomSmallUnitVO>()))
                bubbleRequest(request, {{"pos", event.data["pos"]}});
        });
    };
    onSeat("playerChangePos", "userChangePosRequest",
           [this](const RoomSmallUnitVO&) { return model()->mayActOrShowReason(); });
    onSeat("openPos", "ownerOpenPosRequest",
           [this](const RoomSmallUnitVO& seat) { return mayOpenOrShowReason(seat); });
    onSeat("closePos", "ownerClosePosRequest",
           [this](const RoomSmallUnitVO& seat) { return mayCloseOrShowReason(seat); });
    return seats;
}

Ref<CustomButton> RoomWin::addMainButton(double x, double y) {
    btnMain = add(button("red80"), x, y, 196, 86)->onTap(this, &RoomWin::onMainButton);
    btnMain->setName("main");
    return btnMain;
}

void RoomWin::showMainButton(const Ref<Texture>& startPicture) {
    // Call this only while the player is in a room, because the room is read without a null check.
    const RoomSmallJingVO& room = *model()->room();
    const bool isIdle = room.state == RoomSmallJingVO::IDLE;
    const std::pair<int, int> newState{room.state, room.isOwner};
    // The button now does something else, so ignore a tap that was still meant for its old picture.
    if (std::exchange(buttonState, newState) != newState)
        kit::ignoreDoubleClick(btnMain.get());
    // While the room is idle, the owner sees `startPicture` and another player sees "zhunbei". In
    // every other state both see "cancel", which matches the branches of onMainButton.
    btnMain->setIcon(isIdle && room.isOwner ? startPicture : texture(isIdle ? "zhunbei" : "cancel", "rooms"));
}

void RoomWin::bubbleRequest(std::string_view request, Value fields) {
    fields.set("room_id", model()->session->roomId());
    bubble(request, fields);
}

bool RoomWin::mayInviteOrShowReason() const {
    const RoomSession& session = *model()->session;
    const bool hasSeat = session.hasOpenSeat();
    if (!hasSeat)
        CustomAlert::show(text(session.hasClosedSeat() ? "room_seatClosed" : "room_full"));
    return hasSeat;
}

void RoomWin::onTriggeredClose() {
    if (model()->mayActOrShowReason())
        bubbleRequest("closeRoomRequest");
}

void RoomWin::onMainButton() {
    // The second tap of a double click would undo the first.
    kit::ignoreDoubleClick(btnMain.get());
    // The room can be gone by the time of the tap, and then nothing is sent. Cancelling skips
    // mayFightOrShowReason, so a player who no longer meets its conditions can still cancel.
    const auto* room = model()->room();
    if (room && room->state != RoomSmallJingVO::IDLE)
        bubbleRequest(room->isOwner ? "roomCancelStartRequest" : "roomCancelReadyRequest");
    else if (room && mayFightOrShowReason())
        bubbleRequest(room->isOwner ? "roomStartRequest" : "roomReadyRequest");
}

}  // namespace game
