// The hearth on which cards are smelted, awakened and restored. They are dropped onto it.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/DropTargets.h"

namespace game::alchemy {

/// "3/15", in red while it is not enough, as markup.
std::string heldText(int held, int needed, Colour enough);

class Hearth : public DropCanvas {
protected:
    void initialize() override;

    const char* scene = "smelting/hearth";
    Ref<CustomLabel> headline;
};

}  // namespace game::alchemy
