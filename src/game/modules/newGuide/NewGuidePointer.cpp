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

constexpr double ARROW_HEIGHT = 90;

/// In a list, a negative index counts from the end.
DisplayObject* entryOf(Container& holder, int place) {
    if (auto* list = dynamic_cast<List*>(&holder))
        return list->cellAt(place < 0 && list->dataProvider() ? list->dataProvider()->size() + place : place);
    if (auto* tabs = dynamic_cast<TabBar*>(&holder))
        return place < tabs->count() ? tabs->tab(place) : nullptr;
    return holder.childAt(place);
}

bool isObstructed(const DisplayObject& target) {
    return PopUps::isCovered(&target) && !PopUps::isShown(&LoadServiceBar::instance());
}

}  // namespace

DisplayObject* NewGuidePointer::locate(std::string_view path) {
    if (const std::size_t other = path.find('|'); other != path.npos) {
        DisplayObject* first = locate(path.substr(0, other));
        return first ? first : locate(path.substr(other + 1));
    }
    const std::size_t mark = path.find('#');
    DisplayObject* object = findShown(path.substr(0, mark));
    auto* holder = dynamic_cast<Container*>(object);
    if (mark == path.npos || !holder)
        return mark == path.npos ? object : nullptr;
    const std::string_view rest = path.substr(mark + 1);
    object = entryOf(*holder, Value(std::string(rest)).toInt());
    const std::size_t below = rest.find('/');
    holder = dynamic_cast<Container*>(object);
    return below == rest.npos || !holder ? object : findShown(*holder, rest.substr(below + 1));
}

void NewGuidePointer::pointAt(const std::string& control, const Pointing& how) {
    path = control;
    pointing = how;
}

bool NewGuidePointer::isObstructed(const NewGuideView& layer) const {
    const DisplayObject* target = isPointing() ? locate(path) : &layer;
    return target && newGuide::isObstructed(*target);
}

bool NewGuidePointer::showOn(NewGuideView& layer) {
    if (isPointing())
        return showGuideObject(layer);
    layer.setOperable(isFree);
    layer.hideArrow();
    darkness ? layer.showOverlay({}, *darkness) : layer.hideOverlay();
    return true;
}

bool NewGuidePointer::showGuideObject(NewGuideView& layer) {
    DisplayObject* target = locate(path);
    const auto* pressed = dynamic_cast<Control*>(target);
    const Rect area = !target                   ? Rect()
                      : pointing.part.isEmpty() ? target->boundsIn(*target->stage())
                                                : target->matrixToStage().bounds(pointing.part);
    const Rect hole = area.intersected(layer.contentBounds());
    if (hole.isEmpty() || (pressed && !pressed->isEnabled() && !pointing.isOnlyShown)) {
        showNothing(layer);
        return false;
    }
    if (newGuide::isObstructed(*target)) {
        makeWay(layer);
        return true;
    }
    showGuideRect(layer, hole, layer.isBelow(*target) ? target->stage() : nullptr);
    if (const auto deed = std::exchange(found, nullptr))
        deed(*target);
    return true;
}

void NewGuidePointer::showNothing(NewGuideView& layer) const {
    layer.setOperable(false);
    layer.hideArrow();
    layer.showOverlay({}, darkness.value_or(0));
}

// The pop-up that covers the control may lie below or above the guide's layer. Below it, the guide must let
// touches through. Above it, the pop-up receives touches before the guide.
void NewGuidePointer::makeWay(NewGuideView& layer) const {
    const bool isCovered = PopUps::isCovered(&layer);
    layer.setOperable(!isCovered);
    layer.hideArrow();
    isCovered ? layer.showOverlay({}, darkness.value_or(0)) : layer.hideOverlay();
}

void NewGuidePointer::showGuideRect(NewGuideView& layer, const Rect& hole, Container* above) const {
    layer.setOperable(!pointing.isOnlyShown);
    layer.showOverlay(hole, pointing.alpha, above);
    const Point top{hole.centre().x, hole.y}, bottom{hole.centre().x, hole.bottom()};
    switch (pointing.arrow) {
        case Arrow::None:
            return layer.hideArrow();
        case Arrow::Above:
            // If there is no room above the control, the arrow points at it from below.
            if (hole.y < ARROW_HEIGHT)
                return layer.showArrow(bottom, NewGuideArrow::UP_STYLE, above);
            return layer.showArrow(top, NewGuideArrow::DOWN_STYLE, above);
        case Arrow::Below:
            return layer.showArrow(bottom, NewGuideArrow::UP_STYLE, above);
        case Arrow::Falling:
            return layer.showFallArrow(bottom);
    }
}

}  // namespace game::newGuide
