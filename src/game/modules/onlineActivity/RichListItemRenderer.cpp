/*
 * Creates the controls of a ranking row once in initialize(), and lets commitData() fill them from
 * the record that the row has to show.
 */
#include "game/modules/onlineActivity/RichListItemRenderer.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/records/onlineActivity/BlueViewData.h"

namespace game::onlineActivity {

void RichListItemRenderer::initialize() {
    setSize(360, 35);
    stripe = add(panel(Panel::PANEL_FOURTEEN), 0, 0, 360, 35);
    nameLabel = add(label(20, Ink::PLAIN), 18, 4);
    centreOn(add(picture("blue-diamond", "scene")), {253, 17});
    diamondsLabel = add(label(20, 0x8FC8FF), 274, 4);
}

void RichListItemRenderer::commitData() {
    const auto leader = data<BlueUserData>();
    // Without a record, the row keeps what it showed before.
    if (!leader)
        return;
    // Rows 0, 2, 4 and so on have the stripe, so two neighbouring rows differ.
    stripe->setVisible(index() % 2 == 0);
    nameLabel->setText(leader->userName);
    diamondsLabel->setText(std::to_string(leader->bluePoint));
}

}  // namespace game::onlineActivity
