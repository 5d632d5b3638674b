#include "kit/PopUps.h"

#include <cmath>

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "engine/display/FindShown.h"
#include "engine/display/Image.h"
#include "engine/display/Stage.h"
#include "kit/DoubleClick.h"
#include "kit/Spending.h"

namespace kit {

namespace {

struct Shown {
    Ref<DisplayObject> popUp;
    /// Null if the pop-up is not modal.
    Ref<DisplayObject> overlay;
    bool debounced = true;
    engine::Weak<DisplayObject> owner = {};
};

class Stack : public engine::Object {
public:
    void push(const Shown& shown) {
        entries.push_back(shown);
        DisplayObject* popUp = shown.popUp.get();
        popUp->on("removedFromStage", this, &Stack::onLeft);
        popUp->stage()->on("resize", this, &Stack::fitOverlays);
        fitOverlays();
    }

    void setOwner(const DisplayObject* popUp, DisplayObject* owner) {
        const auto at = find(popUp);
        if (at == entries.end())
            return;
        at->owner = owner;
        if (owner)
            owner->on("removedFromStage", this, &Stack::onOwnerLeft);
    }

    void drop(const DisplayObject* popUp) {
        const auto at = find(popUp);
        if (at == entries.end())
            return;
        const Shown gone = *at;
        entries.erase(at);
        gone.popUp->off("removedFromStage", this, &Stack::onLeft);
        if (gone.overlay)
            gone.overlay->dispose();
    }

    std::vector<Shown>::iterator find(const DisplayObject* popUp) {
        return std::find_if(entries.begin(), entries.end(), [&](const Shown& s) { return s.popUp == popUp; });
    }

    // Returns all pop-ups, the topmost one last. First removes those whose stage was disposed, because they
    // raise no "removedFromStage", and sorts the rest again, because some may have come to the front.
    std::vector<Shown>& all() {
        std::erase_if(entries, [](const Shown& shown) {
            const bool isGone = !shown.popUp->isOnStage();
            if (isGone && shown.overlay)
                shown.overlay->dispose();
            return isGone;
        });
        std::ranges::stable_sort(entries, [](const Shown& lower, const Shown& upper) {
            return isDrawnOver(*upper.popUp, *lower.popUp);
        });
        return entries;
    }

private:
    void onLeft(engine::Event& event) {
        auto* popUp = static_cast<DisplayObject*>(event.currentTarget());
        const auto gone = find(popUp);
        if (gone != entries.end() && gone->overlay && gone->debounced)
            ignoreDoubleClick(gone->overlay->stage());
        drop(popUp);
    }

    void onOwnerLeft(engine::Event& event) {
        const std::vector<Shown> before = entries;
        for (const Shown& shown : before)
            if (shown.owner && shown.owner.get() == event.currentTarget()) {
                shown.popUp->dispatch("ownerLeft");
                shown.popUp->removeFromParent();
            }
    }

    void fitOverlays() {
        for (const Shown& shown : all())
            if (shown.overlay) {
                shown.overlay->setWidth(shown.popUp->stage()->width());
                shown.overlay->setHeight(shown.popUp->stage()->height());
            }
    }

    std::vector<Shown> entries;
};

Stack& stack() {
    static const Ref<Stack> all = make<Stack>();
    return *all;
}

bool isSeen(const DisplayObject* object) {
    return !object || (object->isVisible() && isSeen(object->parent()));
}

engine::Colour overlayColour = 0;
double overlayAlpha = 0.5;

}  // namespace

void PopUps::show(DisplayObject* popUp, PopUpPlace place) {
    const Ref<DisplayObject> held(popUp);
    Container* parent = place.parent ? place.parent : engine::Stage::current();
    if (!parent || !parent->isOnStage()) {
        engine::log("a pop-up has nowhere to go");
        return;
    }
    const bool isOpening = !isShown(popUp) || parent->stage()->isDebounced(popUp);
    stack().drop(popUp);
    if (place.overlay) {
        const Point corner = parent->fromStage({0, 0});
        parent->add(place.overlay, corner.x, corner.y);
    }
    parent->add(popUp);
    parent->bringToFront(popUp);
    // A pop-up may close itself while it is added. Then its overlay must not stay.
    if (!popUp->isOnStage()) {
        if (place.overlay)
            place.overlay->dispose();
        return;
    }
    if (isOpening)
        rememberOpener(popUp);
    if (!place.debounced)
        for (DisplayObject* part : {popUp, place.overlay.get()})
            if (part)
                parent->stage()->addWaitingCover(part);
    if (isOpening && place.debounced)
        for (DisplayObject* part : {popUp, place.overlay.get()})
            ignoreDoubleClick(part);
    stack().push({popUp, std::move(place.overlay), place.debounced});
    stack().setOwner(popUp, place.owner ? place.owner : place.parent);
    if (place.centred)
        centre(popUp);
    // For objects that must stay on top of all pop-ups.
    parent->stage()->dispatch("popUpShown");
}

void PopUps::hide(DisplayObject* popUp) {
    if (isShown(popUp))
        popUp->removeFromParent();
    else
        engine::log("Display object is not a pop-up.");
}

void PopUps::hideAll() {
    while (!stack().all().empty())
        Ref<DisplayObject>(stack().all().back().popUp)->removeFromParent();
}

void PopUps::setOwner(DisplayObject* popUp, DisplayObject* owner) {
    stack().setOwner(popUp, owner);
}

bool PopUps::isShown(const DisplayObject* popUp) {
    const auto end = stack().all().end();
    return stack().find(popUp) != end;
}

std::vector<Ref<DisplayObject>> PopUps::all() {
    std::vector<Ref<DisplayObject>> popUps;
    for (const Shown& shown : stack().all())
        popUps.push_back(shown.popUp);
    return popUps;
}

bool PopUps::isCovered(const DisplayObject* object) {
    const std::vector<Shown>& all = stack().all();
    for (auto shown = all.rbegin(); shown != all.rend(); ++shown) {
        if (!isDrawnOver(*shown->popUp, *object))
            return false;
        // A pop-up in a hidden container does not cover visible objects.
        if (shown->overlay && (isSeen(shown->popUp.get()) || !isSeen(object)))
            return true;
    }
    return false;
}

void PopUps::centre(DisplayObject* popUp) {
    popUp->validate();
    if (const Container* parent = popUp->parent())
        // Only whole pixels: otherwise thin outlines lose their top row.
        popUp->place(std::floor((parent->width() - popUp->width()) / 2),
                     std::floor((parent->height() - popUp->height()) / 2));
}

Ref<DisplayObject> PopUps::overlay() {
    return make<engine::Quad>(100, 100, overlayColour, overlayAlpha);
}

void PopUps::setOverlay(engine::Colour colour, double alpha) {
    overlayColour = colour;
    overlayAlpha = alpha;
}

}  // namespace kit
