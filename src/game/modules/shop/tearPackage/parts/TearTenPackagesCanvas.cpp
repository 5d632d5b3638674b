#include "game/modules/shop/tearPackage/parts/TearTenPackagesCanvas.h"

#include "engine/display/Motion.h"
#include "game/controls/IconText.h"
#include "game/modules/shop/parts/DealtGrid.h"

namespace game::shop {

namespace {

/// The middle of the flash, which is the middle of the screen.
constexpr Point FLASH_CENTRE{460, 250};

}  // namespace

void TearTenPackagesCanvas::initialize() {
    PackCanvas::initialize();
    // A part of the third row is visible, so that the player notices that he can scroll.
    scene->add(make<DealtGrid>(cards), 120, 72, 680, 389);
}

void TearTenPackagesCanvas::setBuyButtonEnable(bool enable) {
    PackCanvas::setBuyButtonEnable(enable);
    btnShare->setAvailable(enable);
}

void TearTenPackagesCanvas::spreadLight() {
    constexpr double SECONDS = 1.3;
    const auto flash = scene->addAt(make<Lights>(), 0);
    flash->place(FLASH_CENTRE.x, FLASH_CENTRE.y);
    flash->add(light("glow", {1400, 900}, 0xFFA040, 0.7));
    flash->add(light("rays", {1400, 1400}, 0xFFC060, 0.8));
    flash->add(light("glow", {600, 600}, 0xFFB050));
    const auto show = [flash = flash.get()](double time) {
        flash->setScale(0.2 + 0.8 * ease::out(phaseProgress(time, 0.2, 1)));
        flash->setAlpha(phaseProgress(time, 0.1, 0.4) * (1 - phaseProgress(time, 0.85, SECONDS)));
    };
    show(0);
    tween(flash.get(), SECONDS)
        ->animate([] { return 0; }, show, SECONDS)
        ->onComplete(flash.get(), &Lights::dispose);
}

std::string TearTenPackagesCanvas::packPriceText(const TearPackageData& row) const {
    return priceText(row.tenprice, "gold");
}

}  // namespace game::shop
