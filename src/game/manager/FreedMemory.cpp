#include "game/manager/FreedMemory.h"

#include "engine/core/Memory.h"
#include "engine/time/Clock.h"
#include "game/utils/Basics.h"

namespace game {

void returnMemorySoon() {
    constexpr double PAUSE_SECONDS = 2;
    // These objects are never destroyed, because the last atlases may be removed at the very end of the
    // program.
    static const Ref<Object>& owner = *new Ref<Object>(make<Object>());
    static Ref<DelayedCall>& pendingCall = *new Ref<DelayedCall>;
    if (pendingCall && !pendingCall->isDone())
        pendingCall->restart(PAUSE_SECONDS);
    else
        pendingCall = after(PAUSE_SECONDS, owner.get(), &engine::returnFreedMemory);
}

}  // namespace game
