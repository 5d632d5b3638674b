// The base class of the two screens that replace the list of packs after the player has opened packs. They
// show the cards, and below them the buttons for opening more packs, for going back and for sharing.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/CustomButton.h"
#include "game/controls/shops/Balance.h"
#include "game/modules/shop/parts/ShareButton.h"
#include "game/records/common/TearPackageData.h"

namespace game::shop {

/// Returns the number in the name of the pack's picture.
int packPictureNumber(int rowID);

class PackCanvas : public Control {
public:
    /// The event of the back button. It bubbles.
    static constexpr const char* BACK = "hideTearPackageOutCanvas";
    /// The area of the tab's background picture, a night sky. Lights are cut off at its edges.
    static constexpr Rect BACKDROP{-7, 14, 934, 447};

    /// Sets the pack that `btnAgain` opens, as an entry of the shop's list.
    virtual void fillPackageData(Ref<TearPackageData> row) { pack = std::move(row); }
    /// Shows the price of the packs that `btnAgain` opens. `row` is the newest data of these packs.
    void showPrice(const TearPackageData& row);
    virtual void setBuyButtonEnable(bool enable) { btnAgain->setEnabled(enable); }

protected:
    void initialize() override;
    virtual void requestAnotherPack() = 0;
    virtual Cards cardsToShare() const = 0;
    virtual std::string packPriceText(const TearPackageData& row) const = 0;
    /// Returns the data of the request that `btnAgain` sends. If no pack has been set, the request opens gold
    /// packs.
    Value nextPackRequest(int count) const;

    Ref<TearPackageData> pack = make<TearPackageData>();
    /// Contains the cards and their lights.
    Ref<Container> scene;
    Ref<Balance> balance;
    Ref<CustomButton> btnAgain, btnBack;
    Ref<ShareButton> btnShare;

private:
    Ref<AddImageLabel> price;
};

}  // namespace game::shop
