#include "game/controls/IdleClock.h"

#include "kit/PopUps.h"

namespace game {

IdleClock::IdleClock(engine::DisplayObject* object) : shown(object) {
    calm().add(this);
}

void IdleClock::advance(double seconds) {
    if (shown->isOnStage() && shown->isVisible() && !kit::PopUps::isCovered(shown.get()))
        Clock::advance(seconds);
}

}  // namespace game
