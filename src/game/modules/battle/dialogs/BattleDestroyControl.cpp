/*
 * Draws a plate with a shovel that moves up by 9 and back without end. The control is as large as
 * the plate.
 */
#include "game/modules/battle/dialogs/BattleDestroyControl.h"

#include "engine/display/Motion.h"
#include "engine/display/Touch.h"
#include "game/controls/Create.h"

namespace game::battle {

BattleDestroyControl::BattleDestroyControl() {
    const auto plate = add(picture("release-destroy", "battle"));
    setSize(plate->width(), plate->height());
    setVisible(false);
    const auto shovel = addCentred(picture("shovel", "battle"), 18);
    moveTo(shovel.get(), shovel->x(), shovel->y() - 9, 0.3)->setRepeat(0)->setReverse();
    on("touch", this, [this](Event& event) {
        // Only the end of a touch counts, so its earlier phases raise nothing.
        if (Touch::of(event).ended())
            dispatch("Tap");
    });
}

}  // namespace game::battle
