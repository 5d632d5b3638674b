/*
 * Shows the VIP packs and lets the player buy one after a confirmation. Each time the tab is
 * shown, the controller requests the packs, and the model hands them on as "setVipLimitShop". A
 * tap in a row opens the confirmation window, whose "buyBox" event passes through the view to the
 * controller, which turns it into the purchase request. An accepted purchase loads the packs
 * again, so the list shows what the server says and not a guess made here.
 */
#include "game/modules/shop/vipPurchase/VipPurchase.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/shops/Balance.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/modules/shop/vipPurchase/parts/VipPackParts.h"
#include "game/net/cmd/VipCmd.h"

namespace game::shop {

void VipPurchaseModel::initialize() {
    addRequest("getVipLimitShop", VipCmd::GET_VIP_LIMIT_SHOP,
               [this](const Reply& reply) { dispatch("setVipLimitShop", reply.value["shopInfoVO"]); });
    // A refusal is shown to the player and leaves the list as it is.
    const auto onBuy = [this](const Reply& reply) {
        if (reply.acceptedOrShowRefusal())
            request("getVipLimitShop");
    };
    addService("bugVipLimitShop", VipCmd::BUG_VIP_LIMIT_SHOP, onBuy,
               {.result = ResultAt::TopLevel,
                .dropsRepeats = true,
                .unansweredNotice = UnansweredNotice::MaybePaid,
                .reloadService = "getVipLimitShop"});
}

VipPurchaseView::VipPurchaseView() : buyWin(adopt(make<VipPurBuyWin>())) {
}

// The header only declares VipPurBuyWin, so the destructor that releases `buyWin` is defined here,
// where the whole class is known.
VipPurchaseView::~VipPurchaseView() = default;

void VipPurchaseView::initialize() {
    list = add(make<List>(cells<VipPurchaseListItemRenderer>(), TiledRows{.gap = 10}), 10, 12, 920, 436);
    list->setName("vipPacks");
    list->setDataProvider(make<ListCollection>());
    list->on("buyBoxs", this, &VipPurchaseView::confirm);
    add(make<Balance>("gold"), 40, 484);
    add(make<Balance>("silver"), 230, 484);
    add(pictureButton("vip/pay-button-up-skin", "vip/pay-button-down-skin", {}, "modulesUI2"), 720, 467)
        ->onTap(this, [] { openTopUp(); })
        ->setName("topUp");
    // The controller listens to the view and not to the window, so the view raises the event
    // again.
    buyWin->on("buyBox", this, [this](Event& event) { dispatch("buyBox", event.data); });
    buyWin->on("Close", buyWin.get(), &VipPurBuyWin::removeFromParent);
}

// The list keeps its scroll position, so that the player still sees the pack that he has just bought.
void VipPurchaseView::setData(const Value& packs) {
    list->dataProvider()->replaceAll(packs.records<VipLimitShopVO>());
}

void VipPurchaseView::confirm(Event& event) {
    CustomPopUpManager::show(buyWin.get(), this);
    buyWin->setData(event.data.as<VipLimitShopVO>());
}

void VipPurchaseController::initialize() {
    requestWhenShown("getVipLimitShop");
    model()->on("setVipLimitShop", this, [this](Event& event) { view()->setData(event.data); });
    requestOn("buyBox", "bugVipLimitShop");
}

}  // namespace game::shop
