#include "game/modules/shop/ShopController.h"

#include "game/base/Hooks.h"
#include "game/modules/shop/ShopModel.h"
#include "game/modules/shop/ShopView.h"
#include "game/modules/shop/creditsExchange/CreditsExchangeController.h"

namespace game::shop {

void ShopController::initialize() {
    const ShopView& pages = *view<ShopView>();
    const ShopModel& models = *model<ShopModel>();
    join(tearPackageController, pages.tearPackageView, models.tearPackageModel);
    join(make<ActivityCardController>(), pages.activityView, models.activityCardModel);
    join(make<ItemShopController>(), pages.itemShopView, models.itemShopModel);
    join(make<BlueDiamondController>(), pages.blueDiamondView, models.blueDiamondModel);
    join(make<CreditsExchangeController>(), pages.creditsExchangeView, models.creditsExchangeModel);
    join(make<VipPurchaseController>(), pages.vipPurchaseView, models.vipPurchaseModel);
    join(make<LimitTimeController>(), pages.limitTimeView, models.limitTimeModel);
}

void ShopController::join(Ref<Controller> controller, const Ref<View>& page, const Ref<Model>& pageModel) {
    page->settle(pageModel.get(), hooks().assets());
    controller->settle(page.get(), pageModel.get());
    controllers.push_back(std::move(controller));
}

void ShopController::onDispose() {
    for (const auto& controller : std::exchange(controllers, {}))
        controller->dispose();
    Controller::onDispose();
}

}  // namespace game::shop
