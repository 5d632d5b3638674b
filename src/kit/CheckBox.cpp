/*
 * Sets up a button that toggles at every tap, aligned left.
 */
#include "kit/CheckBox.h"

namespace kit {

CheckBox::CheckBox(std::string_view label, bool selected) {
    setLabel(label);
    setSelected(selected);
    setToggle(true);
    setAlign(Align::Left);
}

}  // namespace kit
