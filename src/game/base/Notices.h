// Short messages to the player that disappear by themselves.
#pragma once

#include "game/net/Reply.h"
#include "game/utils/Hooks.h"

namespace game {

/// Shows the text for this key in the player's language.
inline void showNotice(std::string_view languageKey) {
    hooks().showMessage(hooks().textFor(std::string(languageKey)));
}

/// Shows the message that the server has sent with its reply, if there is one. It may report a success or a
/// refusal.
inline void showMessageOf(const Reply& reply) {
    if (!reply.result().msg.empty())
        hooks().showMessage(reply.result().msg);
}

}  // namespace game
