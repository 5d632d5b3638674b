#include "game/modules/skyCity/SkyCityController.h"

#include "engine/core/Event.h"
#include "game/controls/ControlsEvent.h"
#include "game/modules/skyCity/SkyCityModel.h"
#include "game/modules/skyCity/SkyCityView.h"

namespace game::skyCity {

void SkyCityController::initialize() {
    requestWhenShown("openSkyCity");
    listenToView();
    model()->on("openSkyCityResult", this, &SkyCityController::showAreaList);
    model()->on("openChallengeWinResult", this, &SkyCityController::showArea);
    model()->on("openSkyCityFailed", this, &SkyCityController::closeIfEmpty);
    model()->on("buyRebornResult", this, [this] { view<SkyCityView>()->skyCityChallengeWin->addTicket(); });
}

void SkyCityController::listenToView() {
    const auto requestForAreaOn = [this](const char* event, const char* service) {
        view()->on(event, this, [this, service](Event& event) {
            model()->request(service, {{"force_id", event.data}});
        });
    };
    requestForAreaOn("openChallengeWinRequest", "openForceInfo");
    requestForAreaOn("buyTicketRequest", "buyReborn");
    view()->on("openFightRequest", this,
               [this](Event& event) { model<SkyCityModel>()->startFight(event.data.toInt()); });
    view()->on("raidsRequest", this,
               [this](Event& event) { model<SkyCityModel>()->sweep(event.data.toInt()); });
    view()->on("overChallengeRequest", this, [this] { model()->request("endFight"); });
    view()->on("getTime", this, [this] { model()->request("openSkyCity"); });
}

void SkyCityController::showAreaList(const Event& event) {
    const SkyCityView& city = *view<SkyCityView>();
    city.skyCityChallengeWin->setVisible(false);
    city.skyCityChallengeWin->over();
    city.skyCitySelectWin->setVisible(true);
    city.skyCitySelectWin->setData(event.data.as<SkyInfoData>());
}

void SkyCityController::showArea(const Event& event) {
    const SkyCityView& city = *view<SkyCityView>();
    city.skyCitySelectWin->setVisible(false);
    city.skyCitySelectWin->stopTimer();
    city.skyCityChallengeWin->setVisible(true);
    city.skyCityChallengeWin->setData(event.data.as<SkyForceData>());
}

// If the data can't be loaded and neither of the two windows is visible, close the view: only these windows
// have close buttons, so the player could not leave.
void SkyCityController::closeIfEmpty() {
    const SkyCityView& city = *view<SkyCityView>();
    if (!city.skyCitySelectWin->isVisible() && !city.skyCityChallengeWin->isVisible())
        view()->dispatch(ControlsEvent::CLOSE);
}

}  // namespace game::skyCity
