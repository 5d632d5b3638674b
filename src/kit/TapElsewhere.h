// "A tap elsewhere closes it", for menus, tips and toasts.
//
//     onTapElsewhere(menu, this, &ChatView::closeMenu);
//     onTapAnywhere(toast, toast, &Toast::close);
//
// It counts complete taps that began after the object came on the stage: the finger that opened it does not
// close it. Taps in another pop-up that lies over it are not meant either.
#pragma once

#include "engine/core/Callback.h"
#include "kit/Control.h"

namespace kit {

void watchTaps(DisplayObject* shown, bool insideToo, engine::Callback<> callback);

template <class Owner, class Function>
void onTapElsewhere(DisplayObject* shown, Owner* owner, Function function) {
    watchTaps(shown, false, engine::Callback<>(owner, std::move(function)));
}

template <class Owner, class Function>
void onTapAnywhere(DisplayObject* shown, Owner* owner, Function function) {
    watchTaps(shown, true, engine::Callback<>(owner, std::move(function)));
}

}  // namespace kit
