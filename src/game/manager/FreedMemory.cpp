#include "game/manager/FreedMemory.h"

#include "engine/core/Memory.h"
#include "engine/time/Clock.h"
#include "game/base/Basics.h"

namespace game {

void returnMemorySoon() {
    constexpr double QUIET = 2;
    // These objects are never destroyed, because the last atlases may be removed at the very end of the
    // program.
    static const Ref<Object>& owner = *new Ref<Object>(make<Object>());
    static Ref<DelayedCall>& waiting = *new Ref<DelayedCall>;
    if (waiting && !waiting->isDone())
        waiting->restart(QUIET);
    else
        waiting = after(QUIET, owner.get(), &engine::returnFreedMemory);
}

}  // namespace game
