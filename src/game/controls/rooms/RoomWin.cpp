#include "game/controls/rooms/RoomWin.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/rooms/CommonRoomPlayerListCanvas.h"
#include "game/controls/windows/CustomAlert.h"
#include "kit/DoubleClick.h"

namespace game {

Ref<Control> RoomWin::addSeats(double x, double y, double scale) {
    const auto seats = add(make<CommonRoomPlayerListCanvas>(stay().session->seats), x, y);
    seats->setScale(scale);
    const auto onSeat = [&](const char* wish, const char* request, auto isAllowed) {
        seats->on(wish, this, [=, this](Event& event) {
            if (isAllowed(*event.data.as<RoomSmallUnitVO>()))
                ask(request, Value::object({{"pos", event.data["pos"]}}));
        });
    };
    onSeat("playerChangePos", "userChangePosRequest",
           [this](const RoomSmallUnitVO&) { return stay().mayAct(); });
    onSeat("openPos", "ownerOpenPosRequest", [this](const RoomSmallUnitVO& seat) { return mayOpen(seat); });
    onSeat("closePos", "ownerClosePosRequest",
           [this](const RoomSmallUnitVO& seat) { return mayClose(seat); });
    return seats;
}

Ref<CustomButton> RoomWin::addMainButton(double x, double y) {
    btnMain = add(button("red80"), x, y, 196, 86)->onTap(this, &RoomWin::onMainButton);
    btnMain->setName("main");
    return btnMain;
}

void RoomWin::showMainButton(const Ref<Texture>& start) {
    const RoomSmallJingVO& room = *stay().room();
    const bool isIdle = room.state == RoomSmallJingVO::IDLE;
    const std::pair<int, int> now{room.state, room.isOwner};
    // A double click must not start the battle and cancel it at once.
    if (std::exchange(meaning, now) != now)
        kit::ignoreDoubleClick(btnMain.get());
    btnMain->setIcon(isIdle && room.isOwner ? start : texture(isIdle ? "zhunbei" : "cancel", "rooms"));
}

void RoomWin::ask(std::string_view request, Value fields) {
    fields.set("room_id", stay().session->roomId());
    bubble(request, fields);
}

bool RoomWin::mayInvite() const {
    const RoomSession& session = *stay().session;
    const bool hasSeat = session.hasOpenSeat();
    if (!hasSeat)
        CustomAlert::show(text(session.hasClosedSeat() ? "room_seatClosed" : "room_full"));
    return hasSeat;
}

void RoomWin::onTriggeredClose() {
    if (stay().mayAct())
        ask("closeRoomRequest");
}

void RoomWin::onMainButton() {
    // The second tap of a double click would undo the first.
    kit::ignoreDoubleClick(btnMain.get());
    const auto* room = stay().room();
    if (room && room->state != RoomSmallJingVO::IDLE)
        ask(room->isOwner ? "roomCancelStartRequest" : "roomCancelReadyRequest");
    else if (room && mayFight())
        ask(room->isOwner ? "roomStartRequest" : "roomReadyRequest");
}

}  // namespace game
