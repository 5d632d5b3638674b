/*
 * Finds a control on another feature's screen by its path and shows the guide's hole and arrow on
 * it. Each showOn() call looks the control up afresh and picks one of three pictures: a blocked
 * screen if the control is missing or disabled, a free pop-up if one covers it, or else the hole
 * with the arrow. The result tells the caller whether something that the step needs is missing.
 * Without a control, only the dimming and the touch setting apply.
 */
#include "game/modules/newGuide/NewGuidePointer.h"

#include "engine/display/FindShown.h"
#include "engine/display/Stage.h"
#include "game/controls/windows/LoadServiceBar.h"
#include "game/modules/newGuide/NewGuideView.h"
#include "kit/List.h"
#include "kit/PopUps.h"
#include "kit/TabBar.h"

namespace game::newGuide {

namespace {

/// The height of the arrow, and the distance by which it moves up and down.
constexpr double ARROW_HEIGHT = 130;

/// In a list, a negative index counts from the end.
DisplayObject* childAtIndex(Container& container, int index) {
    // With 5 entries, index -1 becomes 5 - 1 = 4, the last cell. Without a data provider there is
    // no size to count from, so the index is passed on as it is.
    if (auto* list = dynamic_cast<List*>(&container))
        return list->cellAt(index < 0 && list->dataProvider() ? list->dataProvider()->size() + index : index);
    if (auto* tabs = dynamic_cast<TabBar*>(&container))
        return index < tabs->count() ? tabs->tab(index) : nullptr;
    return container.childAt(index);
}

// While the loading bar is shown, no control counts as covered.
bool isCoveredByPopUp(const DisplayObject& target) {
    return PopUps::isCovered(&target) && !PopUps::isShown(&LoadServiceBar::instance());
}

}  // namespace

DisplayObject* NewGuidePointer::locate(std::string_view path) {
    // Splits at the first "|" only and leaves the rest to the recursion, so "a|b|c" tries a, then
    // b, then c.
    if (const std::size_t separator = path.find('|'); separator != path.npos) {
        DisplayObject* first = locate(path.substr(0, separator));
        return first ? first : locate(path.substr(separator + 1));
    }
    const std::size_t hash = path.find('#');
    DisplayObject* object = findShown(path.substr(0, hash));
    auto* container = dynamic_cast<Container*>(object);
    if (hash == path.npos || !container)
        return hash == path.npos ? object : nullptr;
    const std::string_view rest = path.substr(hash + 1);
    // `rest` can still hold a slash and names, as in "2/icon", so the conversion has to read just
    // the leading number.
    object = childAtIndex(*container, Value(std::string(rest)).toInt());
    const std::size_t slash = rest.find('/');
    container = dynamic_cast<Container*>(object);
    return slash == rest.npos || !container ? object : findShown(*container, rest.substr(slash + 1));
}

void NewGuidePointer::pointAt(const std::string& control, const PointerOptions& newOptions) {
    path = control;
    options = newOptions;
}

bool NewGuidePointer::isObstructed(const NewGuideView& layer) const {
    // A control that can't be found counts as not obstructed; showOn() reports it as missing
    // instead.
    const DisplayObject* target = isPointing() ? locate(path) : &layer;
    return target && newGuide::isCoveredByPopUp(*target);
}

bool NewGuidePointer::showOn(NewGuideView& layer) {
    if (isPointing())
        return showGuideObject(layer);
    layer.setGameTouchable(allowsAllTouches);
    layer.hideArrow();
    // dim(0) still shows an overlay, though a transparent one. Only a step without any dim() call
    // hides it.
    darkness ? layer.showOverlay({}, *darkness) : layer.hideOverlay();
    return true;
}

bool NewGuidePointer::showGuideObject(NewGuideView& layer) {
    DisplayObject* target = locate(path);
    const auto* control = dynamic_cast<Control*>(target);
    const Rect area = !target                  ? Rect()
                      : options.part.isEmpty() ? target->boundsIn(*target->stage())
                                               : target->matrixToStage().bounds(options.part);
    // Clipping to the visible content makes a control that lies wholly outside it count as
    // missing. A null target has an empty area too, so the return below also keeps null from the
    // code after it.
    const Rect hole = area.intersected(layer.contentBounds());
    if (hole.isEmpty() || (control && !control->isEnabled() && !options.isUntouchable)) {
        blockScreen(layer);
        return false;
    }
    // Returns true because the control exists and the player only has to close the pop-up.
    // `onFound` stays set until the control is free.
    if (newGuide::isCoveredByPopUp(*target)) {
        showForPopUp(layer);
        return true;
    }
    showGuideRect(layer, hole, layer.isBehind(*target) ? target->stage() : nullptr);
    // Clears the callback before calling it, so it runs once, and one that it sets itself is kept.
    if (const auto callback = std::exchange(onFound, nullptr))
        callback(*target);
    return true;
}

void NewGuidePointer::blockScreen(NewGuideView& layer) const {
    layer.setGameTouchable(false);
    layer.hideArrow();
    layer.showOverlay({}, darkness.value_or(0));
}

// Lets the player use the pop-up that covers the control. If the pop-up lies behind the guide's layer, the
// guide must let touches through. If it lies in front, it receives touches before the guide.
void NewGuidePointer::showForPopUp(NewGuideView& layer) const {
    const bool isCovered = PopUps::isCovered(&layer);
    layer.setGameTouchable(!isCovered);
    layer.hideArrow();
    isCovered ? layer.showOverlay({}, darkness.value_or(0)) : layer.hideOverlay();
}

void NewGuidePointer::showGuideRect(NewGuideView& layer, const Rect& hole, Container* container) const {
    layer.setGameTouchable(!options.isUntouchable);
    layer.showOverlay(hole, options.alpha, container);
    // A hole at (200, 100), 80 wide and 60 high, gives top (240, 100) and bottom (240, 160). Since
    // 100 is less than ARROW_HEIGHT, Arrow::Above then uses the bottom point.
    const Point top{hole.centre().x, hole.y}, bottom{hole.centre().x, hole.bottom()};
    switch (options.arrow) {
        case Arrow::None:
            return layer.hideArrow();
        case Arrow::Above:
            // If there is no room above the control, the arrow stands under it and points up.
            if (hole.y < ARROW_HEIGHT)
                return layer.showArrow(bottom, NewGuideArrow::UP_STYLE, container);
            return layer.showArrow(top, NewGuideArrow::DOWN_STYLE, container);
        case Arrow::Below:
            return layer.showArrow(bottom, NewGuideArrow::UP_STYLE, container);
        case Arrow::Rising:
            return layer.showFallArrow(bottom);
    }
}

}  // namespace game::newGuide
