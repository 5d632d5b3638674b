// One pack on offer: its face, which draws at a tap, its price, and when it will be free.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/AddImageLabel.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/Countdown.h"
#include "game/modules/shop/tearPackage/parts/TearPackageTips.h"

namespace game::shop {

/// Raises "TearOnePackage" and "TearTenPackage" with the request, "RefreshFreeCount" when its time is up, and
/// "ShineComplete"; all of them bubble.
class TearPackageItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void onDispose() override;

private:
    void addPlate();
    void showFace(const TearPackageData& pack);
    void showPrice(const TearPackageData& pack);
    void followServerTime(const TearPackageData& pack);
    void showPlate(const TearPackageData& pack);
    void shine();
    void tear(bool isTen);

    const Ref<Countdown> untilFree = make<Countdown>();
    const Ref<TearPackageTips> tips = make<TearPackageTips>();
    /// The row whose time is being counted.
    Ref<TearPackageData> counted;
    Ref<CustomButton> face;
    Ref<Image> tag, coin;
    Ref<Container> priceLine;
    Ref<AddImageLabel> digits;
    Ref<CustomLabel> info, tokens;
    Ref<NineSlice> border;
    Ref<Tween> shining;
};

}  // namespace game::shop
