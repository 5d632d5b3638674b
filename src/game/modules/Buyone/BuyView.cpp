/*
 * Places the fixed parts of the page; commitData() later passes its data to the canvas.
 */
#include "game/modules/Buyone/BuyView.h"

#include "game/controls/Create.h"

namespace game::buyone {

void BuyView::initialize() {
    addPaintedBackdrop("goddess/girl", "buyone");
    addPeriod(320, 28, text("buyone_sunday"));
    canvas = add(make<BuyCanvas>(), 320, 68);
}

}  // namespace game::buyone
