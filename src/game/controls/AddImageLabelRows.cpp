// AddImageLabel: places the parts side by side in rows.
#include "game/controls/AddImageLabel.h"

namespace game {

namespace {

constexpr double WITHOUT_END = 2048;

bool isPicture(const DisplayObject& element) {
    return dynamic_cast<const Image*>(&element);
}

}  // namespace

AddImageLabel::Place::Place(const DisplayObject& element)
    : area{element.x(), element.y(), element.width(), element.height()}, isPicture(game::isPicture(element)) {
}

double AddImageLabel::wrapWidth() const {
    return hasOwnWidth() ? width() : WITHOUT_END;
}

double AddImageLabel::room(int characterWidth) const {
    const double taken = previous ? previous->area.right() : 0;
    return hasOwnWidth() && taken + characterWidth < width() ? std::trunc(width() - taken) : wrapWidth();
}

// Returns one character less than the average width allows, because some characters are wider.
int AddImageLabel::rowLength(int characterWidth) const {
    if (characterWidth <= 0)
        return INT_MAX;
    const int length = static_cast<int>(room(characterWidth) / characterWidth - 1);
    return std::max(1, length > 0 ? length : static_cast<int>(wrapWidth() / characterWidth - 1));
}

// Pretends that the previous element reaches the end of the row, so that the next element begins a new row.
void AddImageLabel::breakRow() {
    if (!previous)
        return;
    previous->area.width = wrapWidth();
    previous->isPicture = false;
}

void AddImageLabel::append(const Element& element) {
    const Place* before = previous ? &*previous : nullptr;
    bool isNewRow = false;
    if (!before) {
        rows.emplace_back();
        row = {0, element->height()};
    } else if (before->area.right() + element->width() >= wrapWidth()) {
        beginRow(*element);
        isNewRow = true;
    } else if (element->height() > row.height) {
        row.height = std::trunc(element->height());
        changeRowAnyOneY(*element);
    } else {
        setRowOneXandY(*element, before, row.top, row.height);
    }
    rows.back().push_back(element);
    if (isNewRow && before && liesOver(*element, *before))
        joinRowAbove(element);
    previous = Place(*element);
}

void AddImageLabel::beginRow(DisplayObject& element) {
    rowAbove = row;
    rows.emplace_back();
    element.place(0, row.top + row.height + (format ? format->leading : 0));
    row = {std::trunc(element.y()), std::trunc(element.height())};
}

// Pictures that lie on top of each other must stay in the same row.
void AddImageLabel::joinRowAbove(const Element& picture) {
    rows.pop_back();
    rows.back().push_back(picture);
    setRowOneXandY(*picture, &*previous, previous->area.y, previous->area.height);
    row = rowAbove;
}

bool AddImageLabel::liesOver(const DisplayObject& element, const Place& before) const {
    return isOverlapping && before.isPicture && isPicture(element);
}

void AddImageLabel::setRowOneXandY(DisplayObject& element, const Place* before, double top, double height) {
    if (isOverlapping)
        imageOverLap(element, before);
    else
        imageTiled(element, before);
    if (isCentred)
        textHeightCenter(element, before, top, height);
    else
        textHeightHorizontal(element, before, top, height);
}

void AddImageLabel::imageOverLap(DisplayObject& element, const Place* before) {
    if (before && liesOver(element, *before))
        element.setX(before->area.centre().x - element.width() / 2);
    else
        imageTiled(element, before);
}

void AddImageLabel::imageTiled(DisplayObject& element, const Place* before) {
    if (before)
        element.setX(before->area.right() + spacing);
}

void AddImageLabel::textHeightCenter(DisplayObject& element, const Place* before, double top, double height) {
    if (before && !liesOver(element, *before))
        element.setY(top + (height - element.height()) / 2);
    else
        textHeightHorizontal(element, before, top, height);
}

void AddImageLabel::textHeightHorizontal(DisplayObject& element, const Place* before, double top,
                                         double height) {
    if (before && liesOver(element, *before))
        element.setY(before->area.centre().y - element.height() / 2);
    else
        element.setY(top + height - element.height());
}

void AddImageLabel::changeRowAnyOneY(DisplayObject& taller) {
    Row all = rows.back();
    all.emplace_back(&taller);
    // While the row has only two elements, the first one has no neighbour to be aligned with.
    const Place neighbour;
    if (isCentred)
        textHeightCenter(*all[0], all.size() > 2 ? &neighbour : nullptr, row.top, row.height);
    else
        textHeightHorizontal(*all[0], nullptr, row.top, row.height);
    for (std::size_t i = 1; i < all.size(); ++i) {
        const Place before(*all[i - 1]);
        setRowOneXandY(*all[i], &before, row.top, row.height);
    }
}

void AddImageLabel::setTextAlign() {
    if (!hasOwnWidth() || !format || format->align != Align::Centre)
        return;
    for (const Row& row : rows) {
        const auto below = [&](std::size_t i) { return i > 0 ? Place(*row[i - 1]) : Place(); };
        double total = 0;
        for (std::size_t i = 0; i < row.size(); ++i)
            total += liesOver(*row[i], below(i)) ? 0 : row[i]->width();
        double x = std::trunc((width() - total) / 2);
        for (std::size_t i = 0; i < row.size(); ++i) {
            const Place before = below(i);
            if (liesOver(*row[i], before)) {
                imageOverLap(*row[i], &before);
            } else {
                row[i]->setX(x);
                x += row[i]->width();
            }
        }
    }
}

// The natural width ends at the right edge of the last element, even if another row is wider.
void AddImageLabel::measure() {
    double bottom = 0;
    const Row& counted = hasOwnWidth() && !rows.empty() ? rows.back() : elements;
    for (const Element& element : counted)
        bottom = std::max(bottom, element->y() + element->height());
    const double right = elements.empty() ? 0 : elements.back()->x() + elements.back()->width();
    // The boxes around this label lay out their children again when they receive this event.
    if (!setNaturalSize(right, bottom))
        dispatch("resize");
}

}  // namespace game
