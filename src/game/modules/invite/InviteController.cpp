/*
 * Asks for the player's own code when the window is shown, sends an entered code through the
 * model, and hands the model's result to the view.
 */
#include "game/modules/invite/InviteController.h"

#include "engine/core/Event.h"

namespace game::invite {

void InviteController::initialize() {
    requestWhenShown("get_friend_display");
    view()->on("onInviteRequest", this, [this](Event& event) {
        model()->request("get_display_reward", {{"dis_id", event.data.toText()}});
    });
    model()->on("onOpenInviteResult", this, [this](Event& event) { view()->setData(event.data); });
}

}  // namespace game::invite
