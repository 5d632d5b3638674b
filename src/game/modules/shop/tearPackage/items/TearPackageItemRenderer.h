// A cell in the list of packs, with a picture and a price. For one pack, the cell shows when the player can
// open it for free. For ten packs, it shows how many more times he must buy ten packs until an orange card is
// certain. A tap on the picture buys and opens the packs.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/AddImageLabel.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/Countdown.h"
#include "game/modules/shop/tearPackage/parts/TearPackageTips.h"

namespace game::shop {

/// Raises these events, which all bubble:
/// - "TearOnePackage" and "TearTenPackage" with the data of openPackRequest()
/// - "RefreshFreeCount" when the pack has become free
/// - "ShineComplete" when the border has stopped shining
class TearPackageItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    void addInfoPanel();
    void showPackPicture(const TearPackageData& pack);
    void showPrice(const TearPackageData& pack);
    void updateCountdown(const TearPackageData& pack);
    void showInfo(const TearPackageData& pack);
    void shine();
    void requestPacks(bool isTen);

    const Ref<Countdown> freePackCountdown = adopt(make<Countdown>());
    const Ref<TearPackageTips> tips = adopt(make<TearPackageTips>());
    /// The row for which the countdown was last updated.
    Ref<TearPackageData> countdownRow;
    Ref<CustomButton> btnPack;
    Ref<Image> firstPurchaseTag, coin;
    Ref<Container> priceRow;
    Ref<AddImageLabel> priceDigits;
    Ref<CustomLabel> info, tokens;
    Ref<NineSlice> border;
    Ref<Tween> shineTween;
};

}  // namespace game::shop
