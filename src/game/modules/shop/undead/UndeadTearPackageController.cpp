#include "game/modules/shop/undead/UndeadTearPackageController.h"

#include "engine/core/Event.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/shop/undead/UndeadTearPackageModel.h"
#include "game/modules/shop/undead/UndeadTearPackageView.h"

namespace game::shop {

void UndeadTearPackageController::initialize() {
    ActivityPageController::initialize();
    page().on("tearPackageRequest", this, [this](Event& event) { draw("tearPackage", event.data); });
    page().on("TearTenPackageRequest", this, &UndeadTearPackageController::openTen);
    page().on("TearTenEffectComplete", packModel().tenPackDealer.get(), &CardDealer::onScreenReady);
    page().on("undeadExchangesRequest", this, [this] { model()->request("undeadExchanges"); });
    page().on("shareMicroBlog", this,
              [](Event& event) { ModuleManager::tell("shop", "shareMicroBlog", event.data); });
}

void UndeadTearPackageController::draw(std::string_view service, const Value& request) {
    packModel().setPackageItemEnable(false);
    model()->request(service, request);
}

// The animation of the ten packs starts at once, before the server has answered.
void UndeadTearPackageController::openTen(Event& event) {
    if (packModel().isOpeningPack())
        return;
    packModel().tenPackDealer->prepareForNextCards();
    page().onTearTenPackageReturn();
    draw("tearTenPackage", event.data);
}

UndeadTearPackageModel& UndeadTearPackageController::packModel() const {
    return *model<UndeadTearPackageModel>();
}

UndeadTearPackageView& UndeadTearPackageController::page() const {
    return *view<UndeadTearPackageView>();
}

}  // namespace game::shop
