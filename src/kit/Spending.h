// Nobody pays for what he had no time to see: what an answer changes in a window where something was just paid for
// takes no press for a moment, and neither does the button that was tapped for it.
//
// No feature has to see to it. A service that spends says so when it asks, and lets its answers be shown here.
// Whoever buys the same again and is shown nothing new may tap as fast as he likes.
#pragma once

#include <functional>

#include "kit/Control.h"

namespace kit {

/// This pop-up comes: whoever pays in it may pay again with the button that has brought it.
void rememberOpener(DisplayObject* popUp);
/// What was tapped last spends something, or uses it up.
void beginSpending();
/// `show` puts an answer on the screen, or news that may belong to one. Who lets an animation run first calls it at
/// its end.
void showAnswer(const std::function<void()>& show);

}  // namespace kit
