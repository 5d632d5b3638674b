// Access to controls that exist only once, such as tips.
#pragma once

#include "game/base/Basics.h"

namespace game {

/// Returns the only instance of T. It is created at the first call, and again if it was disposed together
/// with the stage.
template <class T>
T& sharedInstance() {
    static Ref<T> instance;
    if (!instance || instance->isDisposed())
        instance = make<T>();
    return *instance;
}

}  // namespace game
