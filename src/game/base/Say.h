// A model's short messages to the player, which go away by themselves.
#pragma once

#include "game/base/Hooks.h"
#include "game/net/Reply.h"

namespace game {

inline void say(std::string_view languageKey) {
    hooks().showMessage(hooks().language(std::string(languageKey)));
}

/// The server's own words, of success or of refusal, if it sent any.
inline void sayMessageOf(const Reply& reply) {
    if (!reply.result().msg.empty())
        hooks().showMessage(reply.result().msg);
}

}  // namespace game
