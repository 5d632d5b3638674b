/*
 * Seconds that pass while the object is off stage, hidden or covered are dropped, not saved up, so
 * its animations go on from where they paused.
 */
#include "game/controls/IdleClock.h"

#include "kit/PopUps.h"

namespace game {

IdleClock::IdleClock(engine::DisplayObject* object) : object(object) {
    lowFrameRate().add(this);
}

void IdleClock::advance(double seconds) {
    if (object->isOnStage() && object->isVisible() && !kit::PopUps::isCovered(object.get()))
        Clock::advance(seconds);
}

}  // namespace game
