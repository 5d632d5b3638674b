// The background of messages that need no answer: a dark band that fades out at both ends. Messages that wait
// for an answer have a box with a border instead.
#pragma once

#include "game/controls/Create.h"
#include "game/controls/windows/BaseAlert.h"

namespace game {

inline void addToastBackground(BaseAlert& message) {
    message.setBackground(picture("announcement", "themeworks", {200, 20, 80, 60}));
}

}  // namespace game
