#include "game/modules/alchemy/parts/Hearth.h"

#include "game/controls/Create.h"
#include "game/controls/Ink.h"

namespace game::alchemy {

std::string heldText(int held, int needed, Colour enough) {
    return coloured(held < needed ? Ink::BAD : enough, std::to_string(held) + "/" + std::to_string(needed));
}

void Hearth::initialize() {
    add(picture(scene, "smelting"));
    add(panel(Panel::PANEL_EIGHTTEEN), 20, 12, width() - 40, 38);
    headline = add(label({.size = 21, .colour = Ink::ACCENT, .align = Align::Centre}), 0, 18, width());
}

}  // namespace game::alchemy
