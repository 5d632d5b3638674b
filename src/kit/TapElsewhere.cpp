#include "kit/TapElsewhere.h"

#include "engine/core/Event.h"
#include "engine/display/Stage.h"
#include "kit/PopUps.h"

namespace kit {

namespace {

class TapWatch : public engine::Object {
public:
    TapWatch(DisplayObject* shown, bool insideToo, engine::Callback<> callback)
        : shown(shown), insideToo(insideToo), callback(std::move(callback)) {}

    void start() {
        finger = nullptr;
        shown->stage()->on("touch", this, &TapWatch::onTouch);
    }
    void stop() { shown->stage()->off("touch", this, &TapWatch::onTouch); }
    void close() { callback(); }

private:
    void onTouch(engine::Event& event) {
        engine::Touch& touch = engine::Touch::of(event);
        if (touch.began() && !finger && isMeant(touch))
            finger = &touch;
        if (finger != &touch || !touch.ended())
            return;
        finger = nullptr;
        if (insideToo || !touch.isOver(*shown))
            callback();
    }

    bool isMeant(const engine::Touch& touch) const {
        return shown->isOnStage() && !shown->stage()->isDebounced(shown) && !PopUps::isCovered(shown) &&
               (insideToo || !touch.isOver(*shown));
    }

    DisplayObject* shown;
    bool insideToo;
    Ref<engine::Touch> finger;
    engine::Callback<> callback;
};

}  // namespace

// The listeners of the object keep the watch alive, so both end together.
void watchTaps(DisplayObject* shown, bool insideToo, engine::Callback<> callback) {
    const auto watch = make<TapWatch>(shown, insideToo, std::move(callback));
    shown->on("addedToStage", shown, [watch] { watch->start(); });
    shown->on("removedFromStage", shown, [watch] { watch->stop(); });
    shown->on("escape", shown, [watch] { watch->close(); });
    if (shown->isOnStage())
        watch->start();
}

}  // namespace kit
