#include "game/modules/shop/tearPackage/parts/TearTenPackagesCanvas.h"

#include "game/controls/IconText.h"
#include "game/modules/shop/parts/DealtGrid.h"

namespace game::shop {

void TearTenPackagesCanvas::initialize() {
    PackCanvas::initialize();
    // A part of the third row is visible, so that the player notices that he can scroll.
    scene->add(make<DealtGrid>(cards), 120, 72, 680, 389);
}

void TearTenPackagesCanvas::setBuyButtonEnable(bool enable) {
    PackCanvas::setBuyButtonEnable(enable);
    btnShare->setAvailable(enable);
}

std::string TearTenPackagesCanvas::packPriceText(const TearPackageData& row) const {
    return priceText(row.tenprice, "gold");
}

}  // namespace game::shop
