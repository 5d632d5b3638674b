/*
 * Connects the events of the view with the services of RoomModel, and keeps FightStarter in step
 * with the state of the room. Each change of the session leads to updateExpectedBattle(), which
 * prepares for a battle or cancels that. If the server refuses to let the player leave, the
 * controller looks for a running battle and tells the model what came of it. A timer renews the
 * hall while the player sees it.
 */
#include "game/controls/rooms/RoomController.h"

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/UpdateManager.h"

namespace game {

namespace {

constexpr int HALL_REFRESH_SECONDS = 8;

}  // namespace

void RoomController::initialize() {
    const std::pair<const char*, const char*> requests[] = {
        {"userChangePosRequest", "change_pos"},    {"ownerOpenPosRequest", "open_pos"},
        {"ownerClosePosRequest", "close_pos"},     {"invitePlayerRequest", "invite_user"},
        {"roomReadyRequest", "room_ready"},        {"roomCancelReadyRequest", "cancel_ready"},
        {"roomCancelStartRequest", "cancel_match"}};
    for (const auto& [event, service] : requests)
        requestOn(event, service);
    view()->on("closeRoomRequest", this, [this] { model()->leaveRoom(); });
    view()->on("roomStartRequest", this,
               [this](Event& event) { fight->start(fightSetup(), *model(), "match_room", event.data); });
    model()->on("startFailed", this, [this] { fight->cancel(); });
    model()->on("leaveRefused", this, &RoomController::lookForBattle);
    model()->session->on("change", this, &RoomController::updateExpectedBattle);
    model()->session->on("kickPlayer", this, [](Event& event) {
        log("位置" + event.data["pos"].toText() + "的玩家准备超时：" + event.data["userName"].toText());
    });
    UpdateManager::instance().addTimerHandler(this, &RoomController::onSecond);
}

// Leaves FightStarter alone during a battle and while the reply to "match_room" is awaited. In the
// latter case the room does not wait for a battle yet, so a change of a seat would otherwise
// cancel the start.
void RoomController::updateExpectedBattle() {
    const auto* room = model()->room();
    if (fight->isFighting() || model()->isWaiting("match_room"))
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
    ModuleManager::tell("battle", "Reload", true);
    Module* battle = ModuleManager::getModuleByName("battle");
    battle->once("BattleInit", this, [this] {
        isLookingForBattle = false;
        model()->dispatch("leaveFailed");
    });
    // "BattleInit" clears the flag, so the end of a battle that was found has no effect here. If
    // the flag is still set, no battle began, and the model decides whether the player stays.
    battle->once("BattleFinish", this, [this] {
        if (std::exchange(isLookingForBattle, false))
            model()->handleLeaveRefusal();
    });
}

void RoomController::onSecond() {
    // Outside the hall or in a battle the count starts again at 0. A player who comes back
    // therefore waits the full 8 seconds for the first refresh.
    secondsSinceHallRefresh = isHallShown() && !hooks().isInBattle() ? secondsSinceHallRefresh + 1 : 0;
    if (secondsSinceHallRefresh >= HALL_REFRESH_SECONDS) {
        secondsSinceHallRefresh = 0;
        model()->request("renew_hall");
    }
}

}  // namespace game
