// A box to tick. "triggered" is the player's tap, "change" any change, also from code.
#pragma once

#include "kit/Button.h"

namespace kit {

class Check : public Button {
public:
    explicit Check(std::string_view label = {}, bool selected = false);
};

}  // namespace kit
