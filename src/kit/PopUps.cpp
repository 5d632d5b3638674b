/*
 * Keeps one list of the shown pop-ups, each with its overlay and owner, which the static methods
 * change and query. show() puts the overlay and then the pop-up into the parent and adds an entry.
 * Hiding only takes the pop-up off its parent; the "removedFromStage" handler then drops the entry
 * and disposes of the overlay. Since other code can also remove or reorder display objects,
 * queries bring the list up to date with updateEntries() first.
 */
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

struct OpenPopUp {
    Ref<DisplayObject> popUp;
    /// Null if the pop-up is not modal.
    Ref<DisplayObject> overlay;
    bool isDebounced = true;
    // Weak, so an entry does not keep its owner alive.
    engine::Weak<DisplayObject> owner = {};
};

class PopUpStack : public engine::Object {
public:
    void push(const OpenPopUp& entry) {
        entries.push_back(entry);
        DisplayObject* popUp = entry.popUp.get();
        popUp->on("removedFromStage", this, &PopUpStack::onPopUpRemoved);
        popUp->stage()->on("resize", this, &PopUpStack::fitOverlays);
        fitOverlays();
    }

    void setOwner(const DisplayObject* popUp, DisplayObject* owner) {
        const auto entry = find(popUp);
        if (entry == entries.end())
            return;
        entry->owner = owner;
        if (owner)
            owner->on("removedFromStage", this, &PopUpStack::onOwnerRemoved);
    }

    // Forgets a pop-up without taking it off the stage. show() relies on this when it shows an
    // open pop-up again: the old overlay goes, and with the listener off, moving the pop-up does
    // not count as closing. The entry is copied first because erasing it makes the iterator
    // invalid.
    void removeEntry(const DisplayObject* popUp) {
        const auto entry = find(popUp);
        if (entry == entries.end())
            return;
        const OpenPopUp removedEntry = *entry;
        entries.erase(entry);
        removedEntry.popUp->off("removedFromStage", this, &PopUpStack::onPopUpRemoved);
        if (removedEntry.overlay)
            removedEntry.overlay->dispose();
    }

    std::vector<OpenPopUp>::iterator find(const DisplayObject* popUp) {
        return std::find_if(entries.begin(), entries.end(),
                            [&](const OpenPopUp& entry) { return entry.popUp == popUp; });
    }

    // Returns all pop-ups, the topmost one last. First removes those whose stage was disposed, because they
    // raise no "removedFromStage", and sorts the rest again, because some may have come to the front.
    std::vector<OpenPopUp>& updateEntries() {
        std::erase_if(entries, [](const OpenPopUp& entry) {
            const bool isGone = !entry.popUp->isOnStage();
            if (isGone && entry.overlay)
                entry.overlay->dispose();
            return isGone;
        });
        // Sorts from back to front. If A of the list A, B, C has come to the front, the result is
        // B, C, A.
        std::ranges::stable_sort(entries, [](const OpenPopUp& lower, const OpenPopUp& upper) {
            return isDrawnOver(*upper.popUp, *lower.popUp);
        });
        return entries;
    }

private:
    void onPopUpRemoved(engine::Event& event) {
        auto* popUp = static_cast<DisplayObject*>(event.currentTarget());
        // The stage is reached through the overlay, so this must happen before removeEntry()
        // disposes of it. Pop-ups without an overlay don't block the stage.
        const auto entry = find(popUp);
        if (entry != entries.end() && entry->overlay && entry->isDebounced)
            ignoreDoubleClick(entry->overlay->stage());
        removeEntry(popUp);
    }

    void onOwnerRemoved(engine::Event& event) {
        // Each removal erases an entry through onPopUpRemoved(), so the loop runs over a copy. The
        // copy also keeps the pop-ups alive until the loop ends.
        const std::vector<OpenPopUp> copy = entries;
        for (const OpenPopUp& entry : copy)
            if (entry.owner && entry.owner.get() == event.currentTarget()) {
                entry.popUp->dispatch("ownerLeft");
                entry.popUp->removeFromParent();
            }
    }

    void fitOverlays() {
        for (const OpenPopUp& entry : updateEntries())
            if (entry.overlay) {
                entry.overlay->setWidth(entry.popUp->stage()->width());
                entry.overlay->setHeight(entry.popUp->stage()->height());
            }
    }

    std::vector<OpenPopUp> entries;
};

PopUpStack& stack() {
    static const Ref<PopUpStack> instance = make<PopUpStack>();
    return *instance;
}

bool isVisibleWithParents(const DisplayObject* object) {
    return !object || (object->isVisible() && isVisibleWithParents(object->parent()));
}

engine::Colour overlayColour = 0;
double overlayAlpha = 0.5;

}  // namespace

void PopUps::show(DisplayObject* popUp, PopUpOptions options) {
    // removeEntry() below may drop the last other reference to a pop-up that is already shown.
    const Ref<DisplayObject> keepAlive(popUp);
    Container* parent = options.parent ? options.parent : engine::Stage::current();
    if (!parent || !parent->isOnStage()) {
        engine::log("a pop-up has nowhere to go");
        return;
    }
    // Must be read before removeEntry(), after which isShown() is false. Otherwise, bringing an
    // open pop-up to the front would count as opening it.
    const bool isOpening = !isShown(popUp) || parent->stage()->isDebounced(popUp);
    stack().removeEntry(popUp);
    // The overlay is added before the pop-up and so lies behind it. Its corner is converted
    // because the parent may not start at the corner of the stage: in an unscaled parent at (40,
    // 30), it is placed at (-40, -30).
    if (options.overlay) {
        const Point corner = parent->fromStage({0, 0});
        parent->add(options.overlay, corner.x, corner.y);
    }
    parent->add(popUp);
    parent->bringToFront(popUp);
    // If the pop-up has closed itself while it was added, remove its overlay too.
    if (!popUp->isOnStage()) {
        if (options.overlay)
            options.overlay->dispose();
        return;
    }
    if (isOpening)
        rememberOpener(popUp);
    if (!options.isDebounced)
        for (DisplayObject* part : {popUp, options.overlay.get()})
            if (part)
                parent->stage()->addWaitingCover(part);
    if (isOpening && options.isDebounced)
        for (DisplayObject* part : {popUp, options.overlay.get()})
            ignoreDoubleClick(part);
    stack().push({popUp, std::move(options.overlay), options.isDebounced});
    // The owner is stored in the entry, so push() has to come first. With neither an owner nor a
    // parent in the options, the pop-up has no owner.
    stack().setOwner(popUp, options.owner ? options.owner : options.parent);
    if (options.isCentred)
        centre(popUp);
    // Objects that must stay on top of all pop-ups listen to this event.
    parent->stage()->dispatch("popUpShown");
}

void PopUps::hide(DisplayObject* popUp) {
    if (isShown(popUp))
        popUp->removeFromParent();
    else
        engine::log("Display object is not a pop-up.");
}

void PopUps::hideAll() {
    // The list is read again in each round, because listeners may open or close other pop-ups
    // during a removal. The temporary reference keeps the pop-up alive after its entry is erased.
    while (!stack().updateEntries().empty())
        Ref<DisplayObject>(stack().updateEntries().back().popUp)->removeFromParent();
}

void PopUps::setOwner(DisplayObject* popUp, DisplayObject* owner) {
    stack().setOwner(popUp, owner);
}

bool PopUps::isShown(const DisplayObject* popUp) {
    // The end is taken after the update, which may erase entries; find() changes nothing, so it
    // stays valid.
    const auto end = stack().updateEntries().end();
    return stack().find(popUp) != end;
}

std::vector<Ref<DisplayObject>> PopUps::all() {
    std::vector<Ref<DisplayObject>> popUps;
    for (const OpenPopUp& entry : stack().updateEntries())
        popUps.push_back(entry.popUp);
    return popUps;
}

bool PopUps::isCovered(const DisplayObject* object) {
    // Goes from the topmost pop-up down. As the list is sorted, the first one that is not drawn
    // over the object ends the search. Pop-ups without an overlay are passed over, because they
    // block no touches outside of themselves.
    const std::vector<OpenPopUp>& popUps = stack().updateEntries();
    for (auto entry = popUps.rbegin(); entry != popUps.rend(); ++entry) {
        if (!isDrawnOver(*entry->popUp, *object))
            return false;
        // A pop-up in a hidden container does not cover visible objects.
        if (entry->overlay && (isVisibleWithParents(entry->popUp.get()) || !isVisibleWithParents(object)))
            return true;
    }
    return false;
}

void PopUps::centre(DisplayObject* popUp) {
    // Validated first, so that the size is current. In a parent 801 wide, a pop-up 300 wide goes
    // to 250, not 250.5.
    popUp->validate();
    if (const Container* parent = popUp->parent())
        // Only whole pixels: otherwise thin outlines lose their top row.
        popUp->place(std::floor((parent->width() - popUp->width()) / 2),
                     std::floor((parent->height() - popUp->height()) / 2));
}

Ref<DisplayObject> PopUps::makeOverlay() {
    // The size is only a start: fitOverlays() stretches the overlay to the stage when the pop-up
    // is pushed. A later change of colour does not affect overlays that already exist.
    return make<engine::Quad>(100, 100, overlayColour, overlayAlpha);
}

void PopUps::setOverlayColour(engine::Colour colour, double alpha) {
    overlayColour = colour;
    overlayAlpha = alpha;
}

}  // namespace kit
