// The screen with the cards of ten packs, or with more than three cards that the player has bought outside
// this tab.
#pragma once

#include "game/modules/shop/tearPackage/parts/PackCanvas.h"

namespace game::shop {

/// When the player taps the button for ten more packs, raises "TearTenPackageAgain" with the data of
/// openPackRequest(). The event bubbles.
class TearTenPackagesCanvas : public PackCanvas {
public:
    explicit TearTenPackagesCanvas(Ref<ListCollection> cards) : cards(std::move(cards)) {}

    void setBuyButtonEnable(bool enable) override;
    /// Lets the light of the flash spread over the sky, until the first cards appear in it.
    void spreadLight();

protected:
    void initialize() override;
    void requestAnotherPack() override { bubble("TearTenPackageAgain", nextPackRequest(10)); }
    Cards cardsToShare() const override { return firstSixCards(*cards); }
    std::string packPriceText(const TearPackageData& row) const override;

private:
    const Ref<ListCollection> cards;
};

}  // namespace game::shop
