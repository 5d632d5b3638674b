// The second half of a double click is not meant for what its first half has opened, uncovered or changed.
// Pop-ups see to it when they come and when a modal one goes; a list or a pane that has just changed by itself
// says so here.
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
