#include "game/modules/deathGame/DeathGameController.h"

#include "engine/core/Event.h"
#include "game/controls/ControlsEvent.h"

namespace game::deathGame {

void DeathGameController::initialize() {
    auto* window = view();
    auto* roundModel = model();
    requestWhenShown("openDeathGameView");
    window->on("startFight", roundModel,
               [roundModel](Event& event) { roundModel->startFight(event.data["step_id"].toInt()); });
    requestOn("changeEnemy", "change");
    requestOn("recover", "recover");
    requestOn("reset", "reset");

    roundModel->on("openDeathGameView", window, [window](Event& event) { window->setData(event.data); });
    roundModel->on("changeCallBack", window, [window](Event& event) {
        if (const auto enemy = event.data["enemy_info"].to<DeathGameEnemy>())
            window->onCreateEnemy(enemy);
    });
    // This event means that the server has not sent the state. Close the window only if it is shown: the
    // state is also requested after a battle, when another window may be open.
    roundModel->on("closeDeathGameView", window, [window] {
        if (window->isOnStage())
            window->dispatch(ControlsEvent::CLOSE);
    });
}

}  // namespace game::deathGame
