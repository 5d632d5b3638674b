/*
 * Gives the pages of the shop their models and joins them with controllers. Finished controllers
 * go into one list, which owns them until onDispose() empties it.
 */
#include "game/modules/shop/ShopController.h"

#include "game/modules/shop/creditsExchange/CreditsExchangeController.h"
#include "game/utils/Hooks.h"

namespace game::shop {

void ShopController::initialize() {
    // This controller is a member of the class because ShopModule sets `isNewerTear` on it. The
    // others are reachable only through the list.
    connectPage(tearPackageController, view()->tearPackageView, model()->tearPackageModel);
    connectPage(make<ActivityCardController>(), view()->activityView, model()->activityCardModel);
    connectPage(make<ItemShopController>(), view()->itemShopView, model()->itemShopModel);
    connectPage(make<BlueDiamondController>(), view()->blueDiamondView, model()->blueDiamondModel);
    connectPage(make<CreditsExchangeController>(), view()->creditsExchangeView,
                model()->creditsExchangeModel);
    connectPage(make<VipPurchaseController>(), view()->vipPurchaseView, model()->vipPurchaseModel);
    connectPage(make<LimitTimeController>(), view()->limitTimeView, model()->limitTimeModel);
}

void ShopController::connectPage(Ref<Controller> controller, const Ref<View>& page,
                                 const Ref<Model>& pageModel) {
    page->settle(pageModel.get(), hooks().assets());
    controller->settle(page.get(), pageModel.get());
    pageControllers.push_back(std::move(controller));
}

void ShopController::onDispose() {
    // The list is emptied before the loop starts, so a second call finds nothing to dispose of
    // twice.
    for (const auto& controller : std::exchange(pageControllers, {}))
        controller->dispose();
    Controller::onDispose();
}

}  // namespace game::shop
