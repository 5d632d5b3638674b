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
constexpr double PROTECTION_SECONDS = 0.4;
/// How long after a payment its answers are expected. One answer can take 20 seconds, and sometimes the new
/// price comes only with the next answer.
constexpr double MAX_ANSWER_SECONDS = 25;

using Windows = std::vector<Ref<DisplayObject>>;

/// The last payment, and the pop-ups that were open at that time.
struct Payment {
    // The object that was tapped to pay.
    engine::Weak<DisplayObject> tappedObject;
    /// The object that was tapped to open the pop-up around `tappedObject`.
    engine::Weak<DisplayObject> opener;
    std::vector<engine::Weak<DisplayObject>> windows;
    // Runs as long as answers are expected.
    Ref<engine::DelayedCall> answerTimer;
};
Payment lastPayment;

/// A pop-up, and the object that was tapped to open it.
struct Opening {
    engine::Weak<DisplayObject> popUp, opener;
};
// The newest pop-up comes first, because it may lie inside another.
std::vector<Opening> openings;

Windows windowsAwaitingAnswer() {
    Windows result;
    if (lastPayment.answerTimer && !lastPayment.answerTimer->isDone())
        for (const auto& window : lastPayment.windows)
            if (window && window->isOnStage())
                result.push_back(window.lock());
    return result;
}

/// The text or the texture that an object shows.
struct Appearance {
    std::string text;
    const engine::Texture* texture = nullptr;
    bool operator==(const Appearance&) const = default;
};
using Appearances = std::unordered_map<const DisplayObject*, Appearance>;

void collectAppearances(const DisplayObject& object, Appearances& result) {
    if (!object.isVisible())
        return;
    if (const auto* text = dynamic_cast<const engine::Text*>(&object))
        result[&object].text = text->text();
    else if (const auto* image = dynamic_cast<const engine::Image*>(&object))
        // An animation changes its texture by itself, so it is not compared.
        result[&object].texture = dynamic_cast<const engine::FrameClip*>(image) ? nullptr : image->texture();
    else if (const auto* container = dynamic_cast<const Container*>(&object))
        for (const auto& child : container->children())
            collectAppearances(*child, result);
}

Appearances appearancesOf(const Windows& windows) {
    Appearances result;
    for (const auto& window : windows)
        if (engine::Stage* stage = window->stage()) {
            stage->validateAll();
            collectAppearances(*window, result);
        }
    return result;
}

bool isWithin(const DisplayObject* object, const DisplayObject* outer) {
    while (object && object != outer)
        object = object->parent();
    return object;
}

DisplayObject* openerOfPopUpAround(const DisplayObject* tapped) {
    const auto opening = std::ranges::find_if(
        openings, [&](const Opening& candidate) { return isWithin(tapped, candidate.popUp.get()); });
    return opening == openings.end() ? nullptr : opening->opener.get();
}

/// Returns the button with which the player could pay again. If the payment was confirmed in a pop-up that is
/// now closed, this is the button that has opened the pop-up.
DisplayObject* buttonToPayAgain(const Payment& payment) {
    for (const auto& button : {payment.tappedObject, payment.opener})
        if (button && button->isOnStage())
            return button.get();
    return nullptr;
}

/// Returns the object or its nearest parent that belongs to one of these classes, or null.
template <class... Kinds>
DisplayObject* nearestParentOf(const DisplayObject* object) {
    auto* candidate = const_cast<DisplayObject*>(object);
    while (candidate && !(dynamic_cast<Kinds*>(candidate) || ...))
        candidate = candidate->parent();
    return candidate;
}

/// Returns the part of the screen that a button belongs to: its row of a list, or else its window.
const DisplayObject* scopeOf(const DisplayObject* tapped, const Windows& windows) {
    if (const DisplayObject* row = nearestParentOf<ListCell>(tapped))
        return row;
    const auto window = std::ranges::find_if(windows, [&](const auto& candidate) {
        return candidate != tapped && isWithin(tapped, candidate.get());
    });
    return window == windows.end() ? nullptr : window->get();
}

// Makes an object ignore touches for PROTECTION_SECONDS. Also cancels touches that have already begun on it.
void ignoreTouches(DisplayObject* object) {
    if (engine::Stage* stage = object->stage()) {
        stage->noteContentChange(object);
        stage->debounce(object, PROTECTION_SECONDS);
    }
}

}  // namespace

void rememberOpener(DisplayObject* popUp) {
    std::erase_if(openings, [&](const Opening& candidate) {
        return !candidate.popUp || candidate.popUp.get() == popUp;
    });
    openings.insert(openings.begin(), {popUp, popUp->stage()->lastTapTarget()});
}

void beginSpending() {
    engine::Stage* stage = engine::Stage::current();
    if (!stage)
        return;
    const Windows windows = PopUps::all();
    lastPayment = {stage->lastTapTarget(),
                   openerOfPopUpAround(stage->lastTapTarget()),
                   {windows.begin(), windows.end()},
                   engine::after(MAX_ANSWER_SECONDS, stage, [] {})};
}

void showAnswer(const std::function<void()>& show) {
    const Windows windows = windowsAwaitingAnswer();
    const Appearances before = appearancesOf(windows);
    const Payment payment = lastPayment;
    show();
    // Look for the button only now, because a row that was drawn again may no longer contain it.
    const Appearances after = appearancesOf(windows);
    DisplayObject* button = buttonToPayAgain(payment);
    const DisplayObject* scope = button ? scopeOf(button, windows) : nullptr;
    bool hasScopeChanged = false;
    for (const auto& [object, appearance] : after) {
        if (const auto earlier = before.find(object);
            earlier != before.end() && earlier->second == appearance)
            continue;
        if (DisplayObject* changed = nearestParentOf<Button, ListCell>(object))
            ignoreTouches(changed);
        hasScopeChanged |= scope && isWithin(object, scope);
    }
    if (hasScopeChanged)
        ignoreTouches(button);
}

}  // namespace kit
