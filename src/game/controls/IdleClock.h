// A clock for animations that only attract attention, such as a waving flag. It stops while its object is
// hidden or covered by a window. So the city behind a window needs no new frames.
//
//     idle = make<IdleClock>(this);
//     idle->add(flag->motion());
#pragma once

#include "engine/display/DisplayObject.h"
#include "engine/time/Clock.h"

namespace game {

class IdleClock : public engine::Clock {
public:
    /// The clock ends when `object` is disposed.
    explicit IdleClock(engine::DisplayObject* object);

    void advance(double seconds) override;
    bool isDone() const override { return !object || object->isDisposed(); }

private:
    engine::Weak<engine::DisplayObject> object;
};

}  // namespace game
