#include "game/modules/shop/tearPackage/TearPackageController.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/GameConfig.h"
#include "game/modules/shop/tearPackage/TearPackageModel.h"
#include "game/modules/shop/tearPackage/TearPackageView.h"

namespace game::shop {

void TearPackageController::initialize() {
    view()->on("addedToStage", &packModel(), &TearPackageModel::loadPacks);
    // While the page is closed, the model itself notices that a pack has become free.
    view()->on("RefreshFreeCount", this, [this] {
        if (view()->isOnStage())
            packModel().loadPacks();
    });
    onGameEventWhileShown("DayBegan", [this] { packModel().loadPacks(); });
    view()->on("addedToStage", this, [this] { packModel().isShown = true; });
    view()->on("removedFromStage", this, [this] { packModel().isShown = false; });
    view()->on("tearPackageRequest", this, [this](Event& event) { draw(event.data); });
    view()->on("TearTenPackageRequest", this, &TearPackageController::openTen);
    requestOn("shareMicroBlogRequest", "shareMicroBlog");
    requestOn("shareMicroBlogContentRequest", "shareMicroBlogContent");
    model()->on("shareMicroBlogResult", this,
                [this](Event& event) { packView().onShareMicroBlog(event.data.toInt()); });
    model()->on("shareMicroBlogContentResult", &packView(), &TearPackageView::onCloseShareMicroBlog);
}

void TearPackageController::draw(const Value& request) {
    if (packModel().isWaiting("tearPackage"))
        return;
    if (packModel().areRowsStale) {
        CustomAlert::show(text("shop_refreshing"));
        packModel().loadPacks();
        return packModel().abandonOpening();
    }
    if (GameConfig::isLoadRemoteResource && !GameConfig::isLoadedRemoteResourceComplete && !isNewerTear) {
        CustomAlert::show(text("shop_jiefang"));
        return packModel().abandonOpening();
    }
    packModel().setPackageItemEnable(false);
    packModel().setSubData();
    packModel().request("tearPackage", request);
}

// The list for the cards of ten packs has no opening animation, so the screen is ready at once.
void TearPackageController::openTen(Event& event) {
    if (packModel().isWaiting("tearPackage"))
        return;
    packModel().tenPackDealer->prepareForNextCards();
    packModel().tenPackDealer->onScreenReady();
    draw(event.data);
}

TearPackageModel& TearPackageController::packModel() const {
    return *model<TearPackageModel>();
}

TearPackageView& TearPackageController::packView() const {
    return *view<TearPackageView>();
}

}  // namespace game::shop
