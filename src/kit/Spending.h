// Protects the player from a payment by mistake. When the answer to a payment changes a window, the changed
// buttons ignore touches for a moment. The button that was tapped to pay does the same if anything has
// changed in its row of a list, or in its window if it is not in a list.
//
// Features need no code for this: SocketService calls beginSpending() and showAnswer(). If the answer changes
// nothing on the screen, the player can pay again immediately.
#pragma once

#include <functional>

#include "kit/Control.h"

namespace kit {

/// Remembers which button has opened this pop-up. If the player pays in the pop-up, that button may be the
/// one with which the player pays again.
void rememberOpener(DisplayObject* popUp);
/// Call this when a request is sent that spends or uses something. The last tap counts as the cause.
void beginSpending();
/// Runs `show`, which shows an answer or a push of the server. Then protects the buttons that have changed.
/// If an animation is shown first, call this at its end.
void showAnswer(const std::function<void()>& show);

}  // namespace kit
