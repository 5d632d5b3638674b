// What takes the place of the packs after a draw: the cards above, and in the bar the ways to go on.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/CustomButton.h"
#include "game/controls/shops/Balance.h"
#include "game/modules/shop/parts/ShareButton.h"
#include "game/records/common/TearPackageData.h"

namespace game::shop {

/// The number of the picture of a row.
int faceOfPack(int rowID);

class PackCanvas : public Control {
public:
    /// Raised by the back button; it bubbles.
    static constexpr const char* BACK = "hideTearPackageOutCanvas";
    /// The night sky of the tab: light stays inside it.
    static constexpr Rect BACKDROP{-7, 14, 934, 447};

    /// The row that another draw repeats.
    virtual void fillPackageData(Ref<TearPackageData> row) { pack = std::move(row); }
    /// The shop's newest word on that row: another draw has its price.
    void showPrice(const TearPackageData& row);
    virtual void setBuyButtonEnable(bool enable) { again->setEnabled(enable); }

protected:
    void initialize() override;
    virtual void drawAgain() = 0;
    virtual Cards sharedCards() const = 0;
    virtual std::string priceOf(const TearPackageData& row) const = 0;
    /// For the chosen row; cards that were bought elsewhere are followed by gold packs.
    Value request(int count) const;

    Ref<TearPackageData> pack = make<TearPackageData>();
    /// Holds the cards and their lights.
    Ref<Container> scene;
    Ref<Balance> balance;
    Ref<CustomButton> again, back;
    Ref<ShareButton> share;

private:
    Ref<AddImageLabel> price;
};

}  // namespace game::shop
