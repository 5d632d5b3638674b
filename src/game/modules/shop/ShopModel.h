// The models of the shop's seven pages. They are created when the city opens, before the shop's window is
// opened for the first time, because other features use them too.
#pragma once

#include "game/modules/shop/activityCard/ActivityCard.h"
#include "game/modules/shop/blueDiamond/BlueDiamond.h"
#include "game/modules/shop/creditsExchange/CreditsExchangeModel.h"
#include "game/modules/shop/itemShop/ItemShop.h"
#include "game/modules/shop/limitTimePurchase/LimitTime.h"
#include "game/modules/shop/tearPackage/TearPackageModel.h"
#include "game/modules/shop/vipPurchase/VipPurchase.h"

namespace game::shop {

class ShopModel : public Model {
public:
    void initialize() override {
        for (Model* pageModel : pageModels())
            pageModel->initialize();
    }

    const Ref<TearPackageModel> tearPackageModel = make<TearPackageModel>();
    const Ref<ActivityCardModel> activityCardModel = make<ActivityCardModel>();
    const Ref<ItemShopModel> itemShopModel = make<ItemShopModel>();
    const Ref<BlueDiamondModel> blueDiamondModel = make<BlueDiamondModel>();
    const Ref<CreditsExchangeModel> creditsExchangeModel = make<CreditsExchangeModel>();
    const Ref<VipPurchaseModel> vipPurchaseModel = make<VipPurchaseModel>();
    const Ref<LimitTimeModel> limitTimeModel = make<LimitTimeModel>();

protected:
    void onDispose() override {
        for (Model* pageModel : pageModels())
            pageModel->dispose();
        Model::onDispose();
    }

private:
    std::vector<Model*> pageModels() const {
        return {tearPackageModel.get(), activityCardModel.get(),    itemShopModel.get(),
                blueDiamondModel.get(), creditsExchangeModel.get(), vipPurchaseModel.get(),
                limitTimeModel.get()};
    }
};

}  // namespace game::shop
