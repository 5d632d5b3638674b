// A check box with a label. Raises "triggered" when the player taps it, and "change" whenever it is ticked or
// unticked, also by code.
#pragma once

#include "kit/Button.h"

namespace kit {

class CheckBox : public Button {
public:
    explicit CheckBox(std::string_view label = {}, bool selected = false);
};

}  // namespace kit
