/*
 * Connects the events of the tab to the model. Opening one pack or ten ends in draw(), which sends
 * nothing while another opening is waiting, while the list of packs is out of date, or while
 * pictures are still being downloaded. In the last two cases it tells the player and frees the
 * rows and buttons again; otherwise it locks the rows and sends the request.
 */
#include "game/modules/shop/tearPackage/TearPackageController.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/GameConfig.h"

namespace game::shop {

void TearPackageController::initialize() {
    view()->on("addedToStage", model(), &TearPackageModel::loadPacks);
    // While the page is closed, the model itself notices that a pack has become free.
    view()->on("RefreshFreeCount", this, [this] {
        if (view()->isOnStage())
            model()->loadPacks();
    });
    onGameEventWhileShown("DayBegan", [this] { model()->loadPacks(); });
    view()->on("addedToStage", this, [this] { model()->isShown = true; });
    view()->on("removedFromStage", this, [this] { model()->isShown = false; });
    view()->on("tearPackageRequest", this, [this](Event& event) { draw(event.data); });
    view()->on("TearTenPackageRequest", this, &TearPackageController::openTen);
    requestOn("shareMicroBlogRequest", "shareMicroBlog");
    requestOn("shareMicroBlogContentRequest", "shareMicroBlogContent");
    model()->on("shareMicroBlogResult", this,
                [this](Event& event) { view()->onShareMicroBlog(event.data.toInt()); });
    model()->on("shareMicroBlogContentResult", view(), &TearPackageView::onCloseShareMicroBlog);
}

void TearPackageController::draw(const Value& request) {
    if (model()->isWaiting("tearPackage"))
        return;
    // The price on the screen may no longer hold, so the list is loaded again and the player has
    // to tap once more.
    if (model()->areRowsStale) {
        CustomAlert::show(text("shop_refreshing"));
        model()->loadPacks();
        return model()->abandonOpening();
    }
    if (GameConfig::isLoadRemoteResource && !GameConfig::isLoadedRemoteResourceComplete && !isNewerTear) {
        CustomAlert::show(text("shop_jiefang"));
        return model()->abandonOpening();
    }
    model()->setPackageItemEnable(false);
    // Must come before the request: the new cards are compared with the families owned at this
    // moment.
    model()->setSubData();
    model()->request("tearPackage", request);
}

// The list for the cards of ten packs has no opening animation, so the screen is ready at once.
void TearPackageController::openTen(Event& event) {
    // draw() checks this too, but by then the dealer would already have been prepared again,
    // although the earlier request is still open.
    if (model()->isWaiting("tearPackage"))
        return;
    model()->tenPackDealer->prepareForNextCards();
    model()->tenPackDealer->onScreenReady();
    draw(event.data);
}

}  // namespace game::shop
