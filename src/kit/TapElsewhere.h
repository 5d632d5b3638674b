// Calls a function when the player taps outside of an object, or anywhere. Menus, tips and short messages use
// this to close themselves.
//
//     onTapElsewhere(menu, this, &LanternView::closeMenu);
//     onTapAnywhere(tip, tip, &LanternTip::close);
//
// Only taps that begin after the object came onto the stage count, so the tap that opens a menu does not
// close it. Taps in a modal pop-up that covers the object don't count either. A touch that scrolls something
// counts like a tap. The object's "escape" event also calls the function.
#pragma once

#include "engine/core/Callback.h"
#include "kit/Control.h"

namespace kit {

/// onTapElsewhere() and onTapAnywhere() call this. If `countsInside` is true, taps on the object count too.
void watchTaps(DisplayObject* object, bool countsInside, engine::Callback<> callback);

template <class Owner, class Function>
void onTapElsewhere(DisplayObject* object, Owner* owner, Function function) {
    watchTaps(object, false, engine::Callback<>(owner, std::move(function)));
}

template <class Owner, class Function>
void onTapAnywhere(DisplayObject* object, Owner* owner, Function function) {
    watchTaps(object, true, engine::Callback<>(owner, std::move(function)));
}

}  // namespace kit
