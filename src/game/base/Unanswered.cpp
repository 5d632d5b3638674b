/*
 * Shows a general message when a reply carries no value although the socket is connected.
 */
#include "game/base/Unanswered.h"

#include "game/net/SocketConnection.h"

namespace game {

void sayIfUnanswered(const Reply& reply) {
    if (reply.value.isNone() && SocketConnection::instance().isConnected())
        hooks().showMessage(hooks().language("common_noAnswer"));
}

}  // namespace game
