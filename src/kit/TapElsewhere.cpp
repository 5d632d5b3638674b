/*
 * Calls back when a touch ends outside an object, or anywhere with countsInside. The object's
 * "escape" event calls back too. Each watch listens on the stage from "addedToStage" to
 * "removedFromStage" and follows one touch at a time.
 */
#include "kit/TapElsewhere.h"

#include "engine/core/Event.h"
#include "engine/display/Stage.h"
#include "kit/PopUps.h"

namespace kit {

namespace {

class TapWatch : public engine::Object {
public:
    TapWatch(DisplayObject* object, bool countsInside, engine::Callback<> callback)
        : object(object), countsInside(countsInside), callback(std::move(callback)) {}

    void start() {
        // The end of an earlier touch may have been missed while off the stage, and a leftover
        // touch would block all later ones.
        currentTouch = nullptr;
        object->stage()->on("touch", this, &TapWatch::onTouch);
    }
    void stop() { object->stage()->off("touch", this, &TapWatch::onTouch); }
    void notify() { callback(); }

private:
    void onTouch(engine::Event& event) {
        engine::Touch& touch = engine::Touch::of(event);
        if (touch.began() && !currentTouch && countsAsTap(touch))
            currentTouch = &touch;
        if (currentTouch != &touch || !touch.ended())
            return;
        currentTouch = nullptr;
        // Checked again at the end: without countsInside, a touch that slides onto the object
        // doesn't count.
        if (countsInside || !touch.isOver(*object))
            callback();
    }

    bool countsAsTap(const engine::Touch& touch) const {
        return object->isOnStage() && !object->stage()->isDebounced(object) && !PopUps::isCovered(object) &&
               (countsInside || !touch.isOver(*object));
    }

    // Not a Ref, because the object's listeners hold the watch and the two would keep each other
    // alive.
    DisplayObject* object;
    bool countsInside;
    Ref<engine::Touch> currentTouch;
    engine::Callback<> callback;
};

}  // namespace

// The listeners of the object keep the watch alive, so both end together.
void watchTaps(DisplayObject* object, bool countsInside, engine::Callback<> callback) {
    const auto watch = make<TapWatch>(object, countsInside, std::move(callback));
    object->on("addedToStage", object, [watch] { watch->start(); });
    object->on("removedFromStage", object, [watch] { watch->stop(); });
    object->on("escape", object, [watch] { watch->notify(); });
    if (object->isOnStage())
        watch->start();
}

}  // namespace kit
