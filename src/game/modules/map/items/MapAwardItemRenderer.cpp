/*
 * After the base class has filled the cell, the full amount replaces its caption, which is then
 * centred again.
 */
#include "game/modules/map/items/MapAwardItemRenderer.h"

namespace game::map {

void MapAwardItemRenderer::commitData() {
    BaseAwardItemRenderer::commitData();
    if (const auto award = dataVO(); award && award->type != "card") {
        lblCaption->setText(std::to_string(award->num));
        centreHorizontally(lblCaption.get());
    }
}

}  // namespace game::map
