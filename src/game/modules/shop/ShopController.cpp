#include "game/modules/shop/ShopController.h"

#include "game/base/Hooks.h"
#include "game/modules/shop/ShopModel.h"
#include "game/modules/shop/ShopView.h"
#include "game/modules/shop/creditsExchange/CreditsExchangeController.h"

namespace game::shop {

void ShopController::initialize() {
    const ShopView& pages = *view<ShopView>();
    const ShopModel& models = *model<ShopModel>();
    connectPage(tearPackageController, pages.tearPackageView, models.tearPackageModel);
    connectPage(make<ActivityCardController>(), pages.activityView, models.activityCardModel);
    connectPage(make<ItemShopController>(), pages.itemShopView, models.itemShopModel);
    connectPage(make<BlueDiamondController>(), pages.blueDiamondView, models.blueDiamondModel);
    connectPage(make<CreditsExchangeController>(), pages.creditsExchangeView, models.creditsExchangeModel);
    connectPage(make<VipPurchaseController>(), pages.vipPurchaseView, models.vipPurchaseModel);
    connectPage(make<LimitTimeController>(), pages.limitTimeView, models.limitTimeModel);
}

void ShopController::connectPage(Ref<Controller> controller, const Ref<View>& page,
                                 const Ref<Model>& pageModel) {
    page->settle(pageModel.get(), hooks().assets());
    controller->settle(page.get(), pageModel.get());
    pageControllers.push_back(std::move(controller));
}

void ShopController::onDispose() {
    for (const auto& controller : std::exchange(pageControllers, {}))
        controller->dispose();
    Controller::onDispose();
}

}  // namespace game::shop
