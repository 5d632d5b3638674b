// Singletons among the controls: tips and strips of which there is one for the whole run.
#pragma once

#include "game/base/Basics.h"

namespace game {

/// Made when it is first needed, and anew after it went with its stage.
template <class T>
T& single() {
    static Ref<T> one;
    if (!one || one->isDisposed())
        one = make<T>();
    return *one;
}

}  // namespace game
