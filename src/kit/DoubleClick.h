// Ignores the second click of a double click when the first one has already changed what the button does.
//
// Usually this needs no code. The stage ignores a second click if another object has come under the finger:
// for instance a button that was covered by a pop-up, a new button in the same position, or the next row of a
// list. A new pop-up ignores clicks for a moment, and the whole stage does so after a modal pop-up has
// closed.
//
// kit/Spending.h does the same for everything that changes after a payment. So call ignoreDoubleClick() only
// for an object that stays in its position, but now does something else:
//
//     ignoreDoubleClick(btnStart.get());   the button is now called "stop"
//     ignoreDoubleClick(this);             the panel and its buttons are now about the next letter
#pragma once

#include "engine/display/Stage.h"

namespace kit {

/// Makes an object on the stage, with everything inside it, ignore new touches for 0.3 seconds. The player
/// needs longer than that to read a button.
inline void ignoreDoubleClick(engine::DisplayObject* object) {
    constexpr double SECONDS = 0.3;
    if (engine::Stage* stage = object ? object->stage() : nullptr)
        stage->debounce(object, SECONDS);
}

}  // namespace kit
