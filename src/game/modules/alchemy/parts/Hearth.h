// The panel on which cards are smelted, awakened and restored: a picture with a headline. The player drags
// cards onto it.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/DropTargets.h"

namespace game::alchemy {

/// Returns the owned and the needed number, such as "3/15", as markup. The text is red while `owned` is less
/// than `needed`, otherwise it has the colour `enoughColour`.
std::string ownedCountText(int owned, int needed, Colour enoughColour);

class Hearth : public DropCanvas {
protected:
    void initialize() override;

    const char* backgroundName = "smelting/hearth";
    Ref<CustomLabel> headline;
};

}  // namespace game::alchemy
