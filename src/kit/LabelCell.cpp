#include "kit/LabelCell.h"

namespace kit {

std::string labelOf(const Value& entry, const std::string& field) {
    return (entry.has(field) ? entry[field] : entry).toText();
}

LabelCell::LabelCell(std::string field, std::string_view style)
    : field(std::move(field)), look(add(make<Button>())) {
    setStyleName(style);
}

void LabelCell::draw() {
    look->setLabel(labelOf(data(), field));
    look->setSelected(isSelected());
    look->freeWidth();
    look->validate();
    setNaturalSize(look->width(), look->height());
    if (hasOwnWidth())
        look->setWidth(width());
}

}  // namespace kit
