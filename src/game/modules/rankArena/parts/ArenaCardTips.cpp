/*
 * Extends the common card tip with a price and a button for hiring. The base class builds its
 * parts first, then their sizes are changed to make room for the new ones at the bottom.
 */
#include "game/modules/rankArena/parts/ArenaCardTips.h"

#include "game/controls/Create.h"
#include "game/controls/IconText.h"

namespace game::rankArena {

void ArenaCardTips::initialize() {
    CardTip::initialize();
    setSize(600, 450);
    skillPanel->setHeight(252);
    scrollContainerSkill->setHeight(246);
    imgNextArrow->setY(312);
    lblPrice = add(iconText({.size = 22, .bold = true}, priceMarkup), 300, 336);
    add(button("blue48", text("rankArena_guyong")), 430, 368, 136, 58)
        ->onTap(this,
                [this] {
                    dispatch("getSoldier");
                    doClose();
                })
        ->setName("btnHire");
}

void ArenaCardTips::setPrice(const std::string& newPrice) {
    // The price may be set before the pop-up is built. It is kept here for initialize(), and an
    // existing label is updated directly.
    priceMarkup = newPrice;
    if (lblPrice)
        lblPrice->setText(newPrice);
}

}  // namespace game::rankArena
