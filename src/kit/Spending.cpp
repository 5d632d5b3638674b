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

/// As long as it takes to see that there is something new.
constexpr double SECONDS = 0.4;
/// After the last payment. An answer may take 20 s, and may tell only what was bought: the new price comes with the
/// next one.
constexpr double LATEST_ANSWER_SECONDS = 25;

using Windows = std::vector<Ref<DisplayObject>>;

/// The last payment. What covers the screen until it is answered is none of its windows.
struct Payment {
    engine::Weak<DisplayObject> tapped;
    /// What had opened the pop-up around it.
    engine::Weak<DisplayObject> before;
    std::vector<engine::Weak<DisplayObject>> windows;
    Ref<engine::DelayedCall> wait;
};
Payment last;

/// What was tapped to open each pop-up. The last one comes first: it may lie within another.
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

/// Words and pictures by the object that shows them.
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
        // A clip changes its frames by itself.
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

/// What can be tapped for the same again. The button that answers a question is gone by then, and the one that led
/// to the question may ask no second time.
DisplayObject* payingButton(const Payment& payment) {
    for (const auto& button : {payment.tapped, payment.before})
        if (button && button->isOnStage())
            return button.get();
    return nullptr;
}

/// The innermost object of these kinds that holds another, or is it; null where there is none.
template <class... Kinds>
DisplayObject* holderOf(const DisplayObject* object) {
    auto* holder = const_cast<DisplayObject*>(object);
    while (holder && !(dynamic_cast<Kinds*>(holder) || ...))
        holder = holder->parent();
    return holder;
}

/// What stands in a row is about that row, and everything else about its window.
const DisplayObject* scopeOf(const DisplayObject* tapped, const Windows& windows) {
    if (const DisplayObject* row = holderOf<ListCell>(tapped))
        return row;
    const auto window = std::ranges::find_if(
        windows, [&](const auto& one) { return one != tapped && isWithin(tapped, one.get()); });
    return window == windows.end() ? nullptr : window->get();
}

// Nor does one end there that has begun before.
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
    // A row that is drawn anew may have lost the button that was tapped.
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
