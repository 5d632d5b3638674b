/*
 * Connects the two windows of the sky city with the model. The windows' requests go to the model,
 * and its results decide which window is visible: "openSkyCityResult" shows the list of areas,
 * "openChallengeWinResult" the area that the player is in. Showing one window always hides the
 * other and ends what it was doing.
 */
#include "game/modules/skyCity/SkyCityController.h"

#include "engine/core/Event.h"
#include "game/controls/ControlsEvent.h"

namespace game::skyCity {

void SkyCityController::initialize() {
    requestWhenShown("openSkyCity");
    listenToView();
    model()->on("openSkyCityResult", this, &SkyCityController::showAreaList);
    model()->on("openChallengeWinResult", this, &SkyCityController::showArea);
    model()->on("openSkyCityFailed", this, &SkyCityController::closeIfEmpty);
    model()->on("buyRebornResult", this, [this] { view()->skyCityChallengeWin->addTicket(); });
}

void SkyCityController::listenToView() {
    // Passes a view event on as a service request with the event's data as "force_id". The inner
    // handler keeps only the pointer to the service name, so the name must outlive this function,
    // as a string literal does.
    const auto requestForAreaOn = [this](const char* event, const char* service) {
        view()->on(event, this, [this, service](Event& event) {
            model()->request(service, {{"force_id", event.data}});
        });
    };
    requestForAreaOn("openChallengeWinRequest", "openForceInfo");
    requestForAreaOn("buyTicketRequest", "buyReborn");
    // Fights and sweeps go through methods of their own, because the model has to set up its state
    // before it sends the request.
    view()->on("openFightRequest", this, [this](Event& event) { model()->startFight(event.data.toInt()); });
    view()->on("raidsRequest", this, [this](Event& event) { model()->sweep(event.data.toInt()); });
    view()->on("overChallengeRequest", this, [this] { model()->request("endFight"); });
    view()->on("getTime", this, [this] { model()->request("openSkyCity"); });
}

void SkyCityController::showAreaList(const Event& event) {
    view()->skyCityChallengeWin->setVisible(false);
    view()->skyCityChallengeWin->over();
    view()->skyCitySelectWin->setVisible(true);
    view()->skyCitySelectWin->setData(event.data.as<SkyInfoData>());
}

void SkyCityController::showArea(const Event& event) {
    view()->skyCitySelectWin->setVisible(false);
    // The list is only hidden, not destroyed, so its timer has to be stopped explicitly.
    view()->skyCitySelectWin->stopTimer();
    view()->skyCityChallengeWin->setVisible(true);
    view()->skyCityChallengeWin->setData(event.data.as<SkyForceData>());
}

// If the data can't be loaded and neither of the two windows is visible, close the view: only these windows
// have close buttons, so the player could not leave.
void SkyCityController::closeIfEmpty() {
    // If a later reload fails, one of the windows is still visible, and the view stays open with
    // the older data.
    if (!view()->skyCitySelectWin->isVisible() && !view()->skyCityChallengeWin->isVisible())
        view()->dispatch(ControlsEvent::CLOSE);
}

}  // namespace game::skyCity
