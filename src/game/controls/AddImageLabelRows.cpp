// AddImageLabel: places the parts side by side in rows.
#include <climits>

#include "game/controls/AddImageLabel.h"

namespace game {

namespace {

constexpr double DEFAULT_ROW_WIDTH = 2048;

bool isPicture(const DisplayObject& element) {
    return dynamic_cast<const Image*>(&element);
}

}  // namespace

AddImageLabel::ElementBounds::ElementBounds(const DisplayObject& element)
    : area{element.x(), element.y(), element.width(), element.height()}, isPicture(game::isPicture(element)) {
}

double AddImageLabel::wrapWidth() const {
    return hasFixedWidth() ? width() : DEFAULT_ROW_WIDTH;
}

double AddImageLabel::remainingWidth(int characterWidth) const {
    const double usedWidth = previousElement ? previousElement->area.right() : 0;
    return hasFixedWidth() && usedWidth + characterWidth < width() ? std::trunc(width() - usedWidth)
                                                                   : wrapWidth();
}

// Returns how many characters of average width fit into the rest of the row, or into a new row if the rest is
// too narrow. One is subtracted, because some characters are wider.
int AddImageLabel::charactersThatFit(int characterWidth) const {
    if (characterWidth <= 0)
        return INT_MAX;
    const int length = static_cast<int>(remainingWidth(characterWidth) / characterWidth - 1);
    return std::max(1, length > 0 ? length : static_cast<int>(wrapWidth() / characterWidth - 1));
}

// Pretends that the previous element reaches the end of the row, so that the next element begins a new row.
void AddImageLabel::breakRow() {
    if (!previousElement)
        return;
    previousElement->area.width = wrapWidth();
    previousElement->isPicture = false;
}

void AddImageLabel::appendElement(const Element& element) {
    const ElementBounds* previous = previousElement ? &*previousElement : nullptr;
    bool isNewRow = false;
    if (!previous) {
        rows.emplace_back();
        currentRow = {0, element->height()};
    } else if (previous->area.right() + element->width() >= wrapWidth()) {
        beginRow(*element);
        isNewRow = true;
    } else if (element->height() > currentRow.height) {
        currentRow.height = std::trunc(element->height());
        changeRowAnyOneY(*element);
    } else {
        setRowOneXandY(*element, previous, currentRow.top, currentRow.height);
    }
    rows.back().push_back(element);
    if (isNewRow && previous && liesOver(*element, *previous))
        joinRowAbove(element);
    previousElement = ElementBounds(*element);
}

void AddImageLabel::beginRow(DisplayObject& element) {
    rowAbove = currentRow;
    rows.emplace_back();
    element.place(0, currentRow.top + currentRow.height + (format ? format->leading : 0));
    currentRow = {std::trunc(element.y()), std::trunc(element.height())};
}

// Pictures that lie on top of each other must stay in the same row.
void AddImageLabel::joinRowAbove(const Element& picture) {
    rows.pop_back();
    rows.back().push_back(picture);
    setRowOneXandY(*picture, &*previousElement, previousElement->area.y, previousElement->area.height);
    currentRow = rowAbove;
}

bool AddImageLabel::liesOver(const DisplayObject& element, const ElementBounds& previous) const {
    return isOverlapping && previous.isPicture && isPicture(element);
}

void AddImageLabel::setRowOneXandY(DisplayObject& element, const ElementBounds* previous, double top,
                                   double height) {
    if (isOverlapping)
        imageOverLap(element, previous);
    else
        imageTiled(element, previous);
    if (isCentred)
        textHeightCenter(element, previous, top, height);
    else
        textHeightHorizontal(element, previous, top, height);
}

void AddImageLabel::imageOverLap(DisplayObject& element, const ElementBounds* previous) {
    if (previous && liesOver(element, *previous))
        element.setX(previous->area.centre().x - element.width() / 2);
    else
        imageTiled(element, previous);
}

void AddImageLabel::imageTiled(DisplayObject& element, const ElementBounds* previous) {
    if (previous)
        element.setX(previous->area.right() + spacing);
}

void AddImageLabel::textHeightCenter(DisplayObject& element, const ElementBounds* previous, double top,
                                     double height) {
    if (previous && !liesOver(element, *previous))
        element.setY(top + (height - element.height()) / 2);
    else
        textHeightHorizontal(element, previous, top, height);
}

void AddImageLabel::textHeightHorizontal(DisplayObject& element, const ElementBounds* previous, double top,
                                         double height) {
    if (previous && liesOver(element, *previous))
        element.setY(previous->area.centre().y - element.height() / 2);
    else
        element.setY(top + height - element.height());
}

void AddImageLabel::changeRowAnyOneY(DisplayObject& taller) {
    Row newRow = rows.back();
    newRow.emplace_back(&taller);
    // In a centred row with at least three elements, the first one is centred like the others. Otherwise, it
    // stands at the lower edge of the row.
    const ElementBounds neighbour;
    if (isCentred)
        textHeightCenter(*newRow[0], newRow.size() > 2 ? &neighbour : nullptr, currentRow.top,
                         currentRow.height);
    else
        textHeightHorizontal(*newRow[0], nullptr, currentRow.top, currentRow.height);
    for (std::size_t i = 1; i < newRow.size(); ++i) {
        const ElementBounds previous(*newRow[i - 1]);
        setRowOneXandY(*newRow[i], &previous, currentRow.top, currentRow.height);
    }
}

void AddImageLabel::setTextAlign() {
    if (!hasFixedWidth() || !format || format->align != Align::Centre)
        return;
    for (const Row& row : rows) {
        const auto boundsBefore = [&](std::size_t i) {
            return i > 0 ? ElementBounds(*row[i - 1]) : ElementBounds();
        };
        double totalWidth = 0;
        for (std::size_t i = 0; i < row.size(); ++i)
            totalWidth += liesOver(*row[i], boundsBefore(i)) ? 0 : row[i]->width();
        double x = std::trunc((width() - totalWidth) / 2);
        for (std::size_t i = 0; i < row.size(); ++i) {
            const ElementBounds previous = boundsBefore(i);
            if (liesOver(*row[i], previous)) {
                imageOverLap(*row[i], &previous);
            } else {
                row[i]->setX(x);
                x += row[i]->width();
            }
        }
    }
}

// The natural width ends at the right edge of the last element, even if another row is wider.
void AddImageLabel::updateNaturalSize() {
    double bottom = 0;
    const Row& measuredElements = hasFixedWidth() && !rows.empty() ? rows.back() : elements;
    for (const Element& element : measuredElements)
        bottom = std::max(bottom, element->y() + element->height());
    const double right = elements.empty() ? 0 : elements.back()->x() + elements.back()->width();
    // If the size is the same as before, raise "resize" here. The boxes around this label then lay out their
    // children again.
    if (!setNaturalSize(right, bottom))
        dispatch("resize");
}

}  // namespace game
