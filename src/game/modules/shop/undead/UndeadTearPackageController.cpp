/*
 * Turns the events of the page into requests of the model, and leaves the replies to the model's
 * own events. Both ways to open packs end in draw(), which blocks the packs before it sends. The
 * end of the tearing animation is passed straight to the card dealer.
 */
#include "game/modules/shop/undead/UndeadTearPackageController.h"

#include "engine/core/Event.h"
#include "game/manager/ModuleManager.h"

namespace game::shop {

void UndeadTearPackageController::initialize() {
    ActivityPageController::initialize();
    view()->on("tearPackageRequest", this, [this](Event& event) { draw("tearPackage", event.data); });
    view()->on("TearTenPackageRequest", this, &UndeadTearPackageController::openTen);
    view()->on("TearTenEffectComplete", model()->tenPackDealer.get(), &CardDealer::onScreenReady);
    view()->on("undeadExchangesRequest", this, [this] { model()->request("undeadExchanges"); });
    view()->on("shareMicroBlog", this,
               [](Event& event) { ModuleManager::tell("shop", "shareMicroBlog", event.data); });
}

void UndeadTearPackageController::draw(std::string_view service, const Value& request) {
    model()->setPackageItemEnable(false);
    model()->request(service, request);
}

// The animation of the ten packs starts at once, before the server has answered.
void UndeadTearPackageController::openTen(Event& event) {
    if (model()->isOpeningPack())
        return;
    // The dealer is prepared first, so that neither the animation nor a reply meets it unprepared.
    model()->tenPackDealer->prepareForNextCards();
    view()->onTearTenPackageReturn();
    draw("tearTenPackage", event.data);
}

}  // namespace game::shop
