#include "kit/Spending.h"

#include <algorithm>
#include <unordered_map>

#include "engine/display/Image.h"
#include "engine/display/Stage.h"
#include "engine/text/Text.h"
#include "engine/time/Clock.h"
#include "kit/Button.h"
#include "kit/ListCell.h"
#include "kit/PopUps.h"

namespace kit {

namespace {

/// How long changed buttons ignore touches. The player needs this time to notice the change.
constexpr double SECONDS = 0.4;
/// How long after a payment its answers are expected. An answer may take 20 seconds. The new price may only
/// come with the next answer.
constexpr double LATEST_ANSWER_SECONDS = 25;

using Windows = std::vector<Ref<DisplayObject>>;

/// The last payment, and the pop-ups that were open at that time.
struct Payment {
    // The object that was tapped to pay.
    engine::Weak<DisplayObject> tapped;
    /// The object that was tapped to open the pop-up around `tapped`.
    engine::Weak<DisplayObject> before;
    std::vector<engine::Weak<DisplayObject>> windows;
    // Runs as long as answers are expected.
    Ref<engine::DelayedCall> wait;
};
Payment last;

/// For each pop-up, the object that was tapped to open it. The newest pop-up comes first, because it may lie
/// inside another.
struct Way {
    engine::Weak<DisplayObject> popUp, from;
};
std::vector<Way> ways;

Windows awaitingAnswer() {
    Windows shown;
    if (last.wait && !last.wait->isDone())
        for (const auto& window : last.windows)
            if (window && window->isOnStage())
                shown.push_back(window.lock());
    return shown;
}

/// The text or the texture that an object shows.
struct Seen {
    std::string words;
    const engine::Texture* picture = nullptr;
    bool operator==(const Seen&) const = default;
};
using Look = std::unordered_map<const DisplayObject*, Seen>;

void lookAt(const DisplayObject& object, Look& look) {
    if (!object.isVisible())
        return;
    if (const auto* text = dynamic_cast<const engine::Text*>(&object))
        look[&object].words = text->text();
    else if (const auto* image = dynamic_cast<const engine::Image*>(&object))
        // An animation changes its texture by itself, so it is not compared.
        look[&object].picture = dynamic_cast<const engine::FrameClip*>(image) ? nullptr : image->texture();
    else if (const auto* container = dynamic_cast<const Container*>(&object))
        for (const auto& child : container->children())
            lookAt(*child, look);
}

Look lookOf(const Windows& windows) {
    Look look;
    for (const auto& window : windows)
        if (engine::Stage* stage = window->stage()) {
            stage->validateAll();
            lookAt(*window, look);
        }
    return look;
}

bool isWithin(const DisplayObject* object, const DisplayObject* outer) {
    while (object && object != outer)
        object = object->parent();
    return object;
}

DisplayObject* openerAround(const DisplayObject* tapped) {
    const auto way =
        std::ranges::find_if(ways, [&](const Way& one) { return isWithin(tapped, one.popUp.get()); });
    return way == ways.end() ? nullptr : way->from.get();
}

/// Returns the button with which the player could pay again. If the payment was confirmed in a pop-up that is
/// now closed, this is the button that has opened the pop-up.
DisplayObject* payingButton(const Payment& payment) {
    for (const auto& button : {payment.tapped, payment.before})
        if (button && button->isOnStage())
            return button.get();
    return nullptr;
}

/// Returns the object or its nearest parent that belongs to one of these classes, or null.
template <class... Kinds>
DisplayObject* holderOf(const DisplayObject* object) {
    auto* holder = const_cast<DisplayObject*>(object);
    while (holder && !(dynamic_cast<Kinds*>(holder) || ...))
        holder = holder->parent();
    return holder;
}

/// Returns the part of the screen that a button belongs to: its row of a list, or else its window.
const DisplayObject* scopeOf(const DisplayObject* tapped, const Windows& windows) {
    if (const DisplayObject* row = holderOf<ListCell>(tapped))
        return row;
    const auto window = std::ranges::find_if(
        windows, [&](const auto& one) { return one != tapped && isWithin(tapped, one.get()); });
    return window == windows.end() ? nullptr : window->get();
}

// Also cancels touches that have already begun on the object.
void takeNoPress(DisplayObject* object) {
    if (engine::Stage* stage = object->stage()) {
        stage->standsForAnother(object);
        stage->debounce(object, SECONDS);
    }
}

}  // namespace

void rememberOpener(DisplayObject* popUp) {
    std::erase_if(ways, [&](const Way& way) { return !way.popUp || way.popUp.get() == popUp; });
    ways.insert(ways.begin(), {popUp, popUp->stage()->lastTapped()});
}

void beginSpending() {
    engine::Stage* stage = engine::Stage::current();
    if (!stage)
        return;
    const Windows windows = PopUps::all();
    last = {stage->lastTapped(),
            openerAround(stage->lastTapped()),
            {windows.begin(), windows.end()},
            engine::after(LATEST_ANSWER_SECONDS, stage, [] {})};
}

void showAnswer(const std::function<void()>& show) {
    const Windows windows = awaitingAnswer();
    const Look before = lookOf(windows);
    const Payment answered = last;
    show();
    // Look for the button only now, because a row that was drawn again may no longer contain it.
    const Look now = lookOf(windows);
    DisplayObject* paying = payingButton(answered);
    const DisplayObject* scope = paying ? scopeOf(paying, windows) : nullptr;
    bool isOfferNew = false;
    for (const auto& [object, seen] : now) {
        if (const auto earlier = before.find(object); earlier != before.end() && earlier->second == seen)
            continue;
        if (DisplayObject* changed = holderOf<Button, ListCell>(object))
            takeNoPress(changed);
        isOfferNew |= scope && isWithin(object, scope);
    }
    if (isOfferNew)
        takeNoPress(paying);
}

}  // namespace kit
