// Access to controls that exist only once, such as tips.
#pragma once

#include "game/utils/Basics.h"

namespace game {

/// Returns the only instance of T. It is created at the first call, and again after it was disposed.
template <class T>
T& sharedInstance() {
    static Ref<T> instance;
    if (!instance || instance->isDisposed())
        instance = make<T>();
    return *instance;
}

}  // namespace game
