#include "game/modules/shop/ShopModule.h"

#include "engine/core/Event.h"
#include "game/base/PassOn.h"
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
    Module::initialize();
    serveWindow();
    servePacks();
}

void ShopModule::serveWindow() {
    on("showTab", this, [this](Event& event) { view<ShopView>()->setTabIndex(event.data.toInt()); });
    on("openPacks", this, [this](Event& event) {
        if (event.data["isNeedShine"].toBool())
            model<ShopModel>()->tearPackageModel->isNeedShine = true;
        view<ShopView>()->setTabIndex(ShopView::PACKS);
    });
    on("setNewerTear", this, [this](Event& event) {
        controller<ShopController>()->tearPackageController->isNewerTear = event.data.toBool();
    });
    TearPackageView* tab = view<ShopView>()->tearPackageView.get();
    on("ShareMicroBlog", tab, [tab](Event& event) { tab->onShareMicroBlog(event.data.toInt()); });
    answer("listPackage", [tab] { return Value(tab->listPackage()); });
    passOn(tab, {"hasFinishTearPack"}, *this);
}

void ShopModule::servePacks() {
    TearPackageModel* packs = model<ShopModel>()->tearPackageModel.get();
    for (const char* service : {"openTearPackage", "shareMicroBlog"})
        on(service, packs, [packs](Event& event) { packs->request(event.type, event.data); });
    on("showCards", this, [this, packs](Event& event) {
        view<ShopView>()->setTabIndex(ShopView::PACKS);
        view<ShopView>()->tearPackageView->choosePack(PackRow::TEN);
        packs->dispatch("returnTearPackageCardData", packs->getOneCardData(cardsOf(event.data)));
    });
    on("rememberCards", packs, &TearPackageModel::setSubData);
    answer("hasFreePack", [packs] { return packs->freeCount > 0 || packs->signCount > 0; });
    passOn(packs, {"openTearPackageResult", "returnTearPackageCardData"}, *this);
}

void UndeadTearPackageModule::initialize() {
    build<UndeadTearPackageModel, UndeadTearPackageView, UndeadTearPackageController>();
    Module::initialize();
}

}  // namespace game::shop
