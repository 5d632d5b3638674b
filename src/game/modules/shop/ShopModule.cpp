/*
 * Wires the shop to the rest of the game. Events raised on the module are passed to the window, to
 * the page with the packs or to the model of the packs, and results of that page and model are
 * forwarded back to the module. The model, view and controller must be built first, because the
 * listeners take plain pointers from them.
 */
#include "game/modules/shop/ShopModule.h"

#include "engine/core/Event.h"
#include "game/base/ForwardEvents.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/shop/ShopController.h"
#include "game/modules/shop/ShopModel.h"
#include "game/modules/shop/ShopView.h"
#include "game/modules/shop/undead/UndeadTearPackageController.h"
#include "game/modules/shop/undead/UndeadTearPackageModel.h"
#include "game/modules/shop/undead/UndeadTearPackageView.h"

namespace game::shop {

void ShopModule::initialize() {
    build<ShopModel, ShopView, ShopController>();
    addWindowListeners();
    addPackListeners();
}

void ShopModule::addWindowListeners() {
    on("showTab", this, [this](Event& event) { view<ShopView>()->setTabIndex(event.data.toInt()); });
    on("openPacks", this, [this](Event& event) {
        // The mark is only set here. An event without `isNeedShine` leaves an earlier mark as it
        // is.
        if (event.data["isNeedShine"].toBool())
            model<ShopModel>()->tearPackageModel->isNeedShine = true;
        view<ShopView>()->setTabIndex(ShopView::PACKS);
    });
    on("setNewerTear", this, [this](Event& event) {
        controller<ShopController>()->tearPackageController->isNewerTear = event.data.toBool();
    });
    TearPackageView* packView = view<ShopView>()->tearPackageView.get();
    on("ShareMicroBlog", packView,
       [packView](Event& event) { packView->onShareMicroBlog(event.data.toInt()); });
    answer("listPackage", [packView] { return Value(packView->listPackage()); });
    forwardEvents(packView, {"hasFinishTearPack"}, *this);
}

void ShopModule::addPackListeners() {
    TearPackageModel* packModel = model<ShopModel>()->tearPackageModel.get();
    // The events have the same names as the model's services, so `event.type` also selects the
    // request.
    for (const char* service : {"openTearPackage", "shareMicroBlog"})
        on(service, packModel, [packModel](Event& event) { packModel->request(event.type, event.data); });
    // The tab and the row are chosen before the cards are dispatched. The event is raised on the
    // model, so it takes the same way as the cards of an opened pack and is forwarded to the
    // module too.
    on("showCards", this, [this, packModel](Event& event) {
        view<ShopView>()->setTabIndex(ShopView::PACKS);
        view<ShopView>()->tearPackageView->chooseRow(PackRow::TEN);
        packModel->dispatch("returnTearPackageCardData", packModel->getOneCardData(cardsOf(event.data)));
    });
    on("rememberCards", packModel, &TearPackageModel::setSubData);
    answer("hasFreePack", [packModel] { return packModel->freeCount > 0 || packModel->signCount > 0; });
    forwardEvents(packModel, {"openTearPackageResult", "returnTearPackageCardData"}, *this);
}

void UndeadTearPackageModule::initialize() {
    build<UndeadTearPackageModel, UndeadTearPackageView, UndeadTearPackageController>();
}

}  // namespace game::shop
