// A reply that never comes has no words of its own, and the player would only see the waiting end.
#pragma once

#include "game/base/Hooks.h"
#include "game/net/Reply.h"

namespace game {

/// Silent while the line is down: the question to connect again says more, and must not be covered.
void sayIfUnanswered(const Reply& reply);

/// It may have been made all the same: the player is told where to look.
inline void sayIfPurchaseUnanswered(const Reply& reply) {
    if (reply.value.isNone())
        hooks().showMessage(hooks().language("shop_noAnswer"));
}

}  // namespace game
