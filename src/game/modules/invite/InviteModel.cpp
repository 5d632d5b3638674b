/*
 * Registers the two requests of the window under the names that the controller uses, and handles
 * their replies.
 */
#include "game/modules/invite/InviteModel.h"

#include "game/base/Notices.h"
#include "game/net/cmd/InviteCmd.h"

namespace game::invite {

void InviteModel::initialize() {
    addService("get_friend_display", InviteCmd::GET_FRIEND_DISPLAY, &InviteModel::onPlayerCode);
    addService("get_display_reward", InviteCmd::GET_DISPLAY_REWARD, &InviteModel::onCodeEntered,
               {.result = ResultAt::TopLevel, .dropsRepeats = true, .reloadService = "get_friend_display"});
}

void InviteModel::onPlayerCode(const Reply& reply) {
    // A reply without this field raises no event, so the window keeps the code that it already
    // shows.
    if (reply.value.has("display_id"))
        dispatch("onOpenInviteResult", reply.value);
}

void InviteModel::onCodeEntered(const Reply& reply) {
    if (reply.acceptedOrShowRefusal())
        showNotice("invite_succeed");
}

}  // namespace game::invite
