/*
 * Builds the coloured count text, in which 15/15 already counts as enough, and the hearth's
 * picture and headline; backgroundName must be set before initialize() reads it.
 */
#include "game/modules/alchemy/parts/Hearth.h"

#include "game/controls/Create.h"
#include "game/controls/Ink.h"

namespace game::alchemy {

std::string ownedCountText(int owned, int needed, Colour enoughColour) {
    return coloured(owned < needed ? Ink::BAD : enoughColour,
                    std::to_string(owned) + "/" + std::to_string(needed));
}

void Hearth::initialize() {
    add(picture(backgroundName, "smelting"));
    add(panel(Panel::PANEL_EIGHTTEEN), 20, 12, width() - 40, 38);
    headline = add(label({.size = 21, .colour = Ink::ACCENT, .align = Align::Centre}), 0, 18, width());
}

}  // namespace game::alchemy
