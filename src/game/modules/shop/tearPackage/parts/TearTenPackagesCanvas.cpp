#include "game/modules/shop/tearPackage/parts/TearTenPackagesCanvas.h"

#include "game/controls/IconText.h"
#include "game/modules/shop/parts/DealtGrid.h"

namespace game::shop {

void TearTenPackagesCanvas::initialize() {
    PackCanvas::initialize();
    // The third row looks over the lower edge: there is more.
    scene->add(make<DealtGrid>(cards), 120, 72, 680, 389);
}

void TearTenPackagesCanvas::setBuyButtonEnable(bool enable) {
    PackCanvas::setBuyButtonEnable(enable);
    share->setOffered(enable);
}

std::string TearTenPackagesCanvas::priceOf(const TearPackageData& row) const {
    return priceText(row.tenprice, "gold");
}

}  // namespace game::shop
