// The second half of a double click is meant for what its first half has hit, and for nothing that has come
// under the finger since.
//
// Nobody has to see to it: the stage takes no second press where something else lies by then, be it what a
// pop-up or an inner window uncovered, another button in the same place or the next row of a list. Pop-ups also
// take no press at all for a moment after they came, and uncover nothing for a moment when a modal one goes.
//
// Nor does what an answer changes after a payment (kit/Spending.h). Only what else stays where it was and does
// something else from now on has to say so here.
//
//     ignoreDoubleClick(start.get());      it reads "stop" now
//     ignoreDoubleClick(this);             the pane shows the next letter, and its buttons mean that one
#pragma once

#include "engine/display/Stage.h"

namespace kit {

/// For a moment, longer than a double click and shorter than it takes to read a button, no press begins there.
inline void ignoreDoubleClick(engine::DisplayObject* changed) {
    constexpr double SECONDS = 0.3;
    if (engine::Stage* stage = changed ? changed->stage() : nullptr)
        stage->debounce(changed, SECONDS);
}

}  // namespace kit
