// The calm clock for what moves only to catch the eye. It rests while its object is hidden or lies behind a
// window, so that a dimmed city asks for no frames.
//
//     idle = make<IdleClock>(this);
//     idle->add(flag->motion());
#pragma once

#include "engine/display/DisplayObject.h"
#include "engine/time/Clock.h"

namespace game {

class IdleClock : public engine::Clock {
public:
    /// Runs for as long as the object lives.
    explicit IdleClock(engine::DisplayObject* shown);

    void advance(double seconds) override;
    bool isDone() const override { return !shown || shown->isDisposed(); }

private:
    engine::Weak<engine::DisplayObject> shown;
};

}  // namespace game
