/*
 * Shows the text of a list entry on a button that fills the cell's set width.
 */
#include "kit/LabelCell.h"

namespace kit {

std::string labelOf(const Value& entry, const std::string& field) {
    return (entry.has(field) ? entry[field] : entry).toText();
}

LabelCell::LabelCell(std::string field, std::string_view style)
    : field(std::move(field)), button_(add(make<Button>())) {
    setStyleName(style);
}

void LabelCell::draw() {
    button_->setLabel(labelOf(data(), field));
    button_->setSelected(isSelected());
    // Drops the width set by the last draw(). Otherwise the button would report that one instead
    // of what its text needs.
    button_->useNaturalWidth();
    button_->validate();
    setNaturalSize(button_->width(), button_->height());
    if (hasFixedWidth())
        button_->setWidth(width());
}

}  // namespace kit
