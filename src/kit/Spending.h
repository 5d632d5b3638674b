// Protects the player from a payment by mistake. When the answer to a payment changes a window, the changed
// buttons ignore touches for a moment. The button that was tapped to pay also ignores touches if something
// near it has changed: in the same row of a list or, outside of lists, in the same window.
//
// SocketService calls beginSpending() for requests with the option `spends` or `dropsRepeats`, and
// showAnswer() for replies. If the answer changes nothing on the screen, the player can pay again
// immediately.
#pragma once

#include <functional>

#include "kit/Control.h"

namespace kit {

/// Remembers which button has opened this pop-up. If the player pays in the pop-up and the pop-up closes,
/// this button counts as the one that was tapped to pay.
void rememberOpener(DisplayObject* popUp);
/// Call this when a request is sent that spends or uses something. The object that was tapped last counts as
/// the button that pays.
void beginSpending();
/// Runs `show`, which shows an answer or a push of the server. Soon after a payment, also protects the
/// buttons that have changed. If an animation delays the answer, call this at the end of the animation.
void showAnswer(const std::function<void()>& show);

}  // namespace kit
