#include "game/controls/rooms/RoomController.h"

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/UpdateManager.h"

namespace game {

namespace {

constexpr int HALL_REFRESH_SECONDS = 8;

}  // namespace

RoomModel& RoomController::roomModel() const {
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
    view()->on("closeRoomRequest", this, [this] { roomModel().leaveRoom(); });
    view()->on("roomStartRequest", this,
               [this](Event& event) { fight->start(fightSetup(), roomModel(), "match_room", event.data); });
    roomModel().on("startFailed", this, [this] { fight->cancel(); });
    roomModel().on("leaveRefused", this, &RoomController::lookForBattle);
    roomModel().session->on("change", this, &RoomController::updateExpectedBattle);
    roomModel().session->on("kickPlayer", this, [](Event& event) {
        log("位置" + event.data["pos"].toText() + "的玩家准备超时：" + event.data["userName"].toText());
    });
    UpdateManager::instance().addTimerHandler(this, &RoomController::onSecond);
}

void RoomController::updateExpectedBattle() {
    const auto* room = roomModel().room();
    if (fight->isFighting() || roomModel().isWaiting("match_room"))
        return;
    if (room && room->state == RoomSmallJingVO::WAITS_FOR_BATTLE)
        fight->expectBattle(fightSetup());
    else
        fight->cancel();
}

// The server may refuse to let the player leave because of a battle that this client does not show. Request
// this battle again.
void RoomController::lookForBattle() {
    isLookingForBattle = true;
    fight->expectBattle(fightSetup());
    ModuleManager::tell("battle", "Reload");
    Module* battle = ModuleManager::getModuleByName("battle");
    battle->once("BattleInit", this, [this] {
        isLookingForBattle = false;
        roomModel().dispatch("leaveFailed");
    });
    battle->once("BattleFinish", this, [this] {
        if (std::exchange(isLookingForBattle, false))
            roomModel().handleLeaveRefusal();
    });
}

void RoomController::onSecond() {
    secondsSinceHallRefresh = isHallShown() && !hooks().isInBattle() ? secondsSinceHallRefresh + 1 : 0;
    if (secondsSinceHallRefresh >= HALL_REFRESH_SECONDS) {
        secondsSinceHallRefresh = 0;
        roomModel().request("renew_hall");
    }
}

}  // namespace game
