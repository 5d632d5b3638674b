#include "game/controls/rooms/RoomController.h"

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/UpdateManager.h"

namespace game {

namespace {

constexpr int HALL_SECONDS = 8;

}  // namespace

RoomModel& RoomController::stay() const {
    return *model<RoomModel>();
}

void RoomController::initialize() {
    const std::pair<const char*, const char*> requests[] = {
        {"userChangePosRequest", "change_pos"},    {"ownerOpenPosRequest", "open_pos"},
        {"ownerClosePosRequest", "close_pos"},     {"invitePlayerRequest", "invite_user"},
        {"roomReadyRequest", "room_ready"},        {"roomCancelReadyRequest", "cancel_ready"},
        {"roomCancelStartRequest", "cancel_match"}};
    for (const auto& [event, service] : requests)
        requestOn(event, service);
    view()->on("closeRoomRequest", this, [this] { stay().leaveRoom(); });
    view()->on("roomStartRequest", this,
               [this](Event& event) { fight->start(fightSetup(), stay(), "match_room", event.data); });
    stay().on("startFailed", this, [this] { fight->cancel(); });
    stay().on("leaveRefused", this, &RoomController::backToBattle);
    stay().session->on("change", this, &RoomController::followRoom);
    stay().session->on("kickPlayer", this, [](Event& event) {
        log("位置" + event.data["pos"].toText() + "的玩家准备超时：" + event.data["userName"].toText());
    });
    UpdateManager::instance().addTimerHandler(this, &RoomController::onSecond);
}

void RoomController::followRoom() {
    const auto* room = stay().room();
    if (fight->isFighting() || stay().isWaiting("match_room"))
        return;
    if (room && room->state == RoomSmallJingVO::WAITS_FOR_BATTLE)
        fight->expect(fightSetup());
    else
        fight->cancel();
}

// The server may not let the player leave because of a battle that this client does not show. Ask the server
// to send the battle again.
void RoomController::backToBattle() {
    isLeaving = true;
    fight->expect(fightSetup());
    ModuleManager::tell("battle", "Reload");
    Module* battle = ModuleManager::getModuleByName("battle");
    battle->once("BattleInit", this, [this] {
        isLeaving = false;
        stay().dispatch("leaveFailed");
    });
    battle->once("BattleFinish", this, [this] {
        if (std::exchange(isLeaving, false))
            stay().stayOrGo();
    });
}

void RoomController::onSecond() {
    hallAge = isHallShown() && !hooks().isInBattle() ? hallAge + 1 : 0;
    if (hallAge >= HALL_SECONDS) {
        hallAge = 0;
        stay().request("renew_hall");
    }
}

void RoomController::onDispose() {
    fight->dispose();
    Controller::onDispose();
}

}  // namespace game
