/*
 * Gives the panels their common background and their link to the grid. Incoming "setEquipData"
 * events reach the derived class through onMessage().
 */
#include "game/modules/smithy/parts/ForgePanel.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/windows/CustomAlert.h"

namespace game::smithy {

ForgePanel::ForgePanel(const char* gridEvent) : gridEvent(gridEvent) {
    on("setEquipData", this, [this](Event& event) { onMessage(event.data); });
}

void ForgePanel::addHearthAndRules(std::string_view hearth, const std::string& rulesKey, int ruleCount) {
    constexpr double LINE_HEIGHT = 21;
    setSize(468, 535);
    add(panel("panel_one"), 0, 0, 468, 535);
    add(picture(hearth, "smithy"), 1, 0);
    // The box grows upwards from a fixed lower edge. With 4 rules, top is 519 - 84 = 435 and the
    // height is 91, so it ends at 526.
    const double top = 519 - ruleCount * LINE_HEIGHT;
    add(panel("panel_two"), 16, top, 436, ruleCount * LINE_HEIGHT + 7);
    for (int rule = 0; rule < ruleCount; ++rule)
        add(label(16, Ink::PLAIN, text(rulesKey + std::to_string(rule + 1))), 30,
            top + 3 + rule * LINE_HEIGHT);
}

bool ForgePanel::showRefusal(const char* key) {
    if (key)
        CustomAlert::show(text(key));
    return key;
}

}  // namespace game::smithy
