// A purchase whose answer never comes may have been made all the same: the player is told where to look.
#pragma once

#include "game/base/Hooks.h"
#include "game/net/Reply.h"

namespace game::shop {

inline void sayIfUnanswered(const Reply& reply) {
    if (reply.value.isNone())
        hooks().showMessage(hooks().language("shop_noAnswer"));
}

}  // namespace game::shop
