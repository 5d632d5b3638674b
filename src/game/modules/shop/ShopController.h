// Creates the controllers of the shop's seven pages, and connects each page with its model.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/shop/ShopModel.h"
#include "game/modules/shop/ShopView.h"
#include "game/modules/shop/tearPackage/TearPackageController.h"

namespace game::shop {

class ShopController : public ControllerOf<ShopModel, ShopView> {
public:
    const Ref<TearPackageController> tearPackageController = make<TearPackageController>();

protected:
    void initialize() override;
    void onDispose() override;

private:
    void connectPage(Ref<Controller> controller, const Ref<View>& page, const Ref<Model>& pageModel);

    std::vector<Ref<Controller>> pageControllers;
};

}  // namespace game::shop
