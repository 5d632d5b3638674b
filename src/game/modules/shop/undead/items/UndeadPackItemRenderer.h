// One pack of an activity that sells card packs, with a price and a button for each way to buy it.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomLabel.h"
#include "game/modules/shop/undead/UndeadTearPackageModel.h"

namespace game::shop {

/// Raises "TearOnePackage" and "TearTenPackage" with the data of activityPackRequest(); both events bubble.
class UndeadPackItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    void addOffer(int price, Payment payment, bool isTen);

    Ref<Image> packPicture;
    Ref<CustomLabel> title, contents;
    Ref<Container> offers;
};

}  // namespace game::shop
