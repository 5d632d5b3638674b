/*
 * Connects the window's events with the model's requests, and the model's results with the two
 * parts of the window. The player's online_activity_flag decides what is loaded: openWay()
 * requests the announcement for 0 and the race for RACE. When a reply makes the model change the
 * flag, onFlag() loads the other part. "digResult" brings the seconds of a dig to the race window,
 * or 0 if there is none.
 */
#include "game/modules/onlineActivity/OnlineActivityController.h"

#include "engine/core/Event.h"
#include "game/base/Notices.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/net/cmd/OnlineActivityCmd.h"
#include "game/records/common/UserData.h"

namespace game::onlineActivity {

namespace {

constexpr int BLUE_DIAMOND_SHOP = 2;

}  // namespace

void OnlineActivityController::initialize() {
    OnlineActivityModel* raceModel = model();
    OnlineActivityView* window = view();
    // Unlike reloadIfShown, this also loads while the window is closed, with the requests that do
    // not cover the screen.
    const auto reload = [raceModel, window] { raceModel->openWay(window->isOnStage()); };
    const auto reloadIfShown = [raceModel, window] {
        if (window->isOnStage())
            raceModel->openWay(true);
    };
    window->on("addedToStage", this, [raceModel] {
        raceModel->forgetEnd();
        raceModel->openWay(true);
    });
    gameEvents().on("BackInGame", this, reloadIfShown);
    DataManager::userData->on("online_activity_flag", this, &OnlineActivityController::onFlag);

    raceModel->on("openOnlineActResult", window,
                  [window](Event& event) { window->actListSetData(event.data); });
    raceModel->on("openBlueRaceResult", window,
                  [window](Event& event) { window->blueWinSetData(event.data); });
    raceModel->on("digResult", window,
                  [window](Event& event) { window->race->showDigging(event.data.toInt()); });
    raceModel->on("cancelLost", window, [window] { window->race->disableCancelling(); });
    raceModel->on("fought", this, reload);
    raceModel->on("cancelled", this, reloadIfShown);

    // startDig() also notes the digs left and the time, which resumeDig() compares later. A
    // cancellation needs neither, so it is requested directly.
    window->race->on("dig", raceModel, &OnlineActivityModel::startDig);
    window->race->on("cancelDig", this, [raceModel] { raceModel->request("cancelDig"); });
    window->race->on("dugOut", this, [raceModel, reloadIfShown] {
        // Must come before the reload, because its reply leads to resumeDig(), which could show
        // the finished dig again while mayBeDigging is true.
        raceModel->endDig();
        reloadIfShown();
    });
    window->race->on("openShop", this, &OnlineActivityController::openShop);
}

// Loads the new data even if the window is closed, so that the window opens with the right part.
void OnlineActivityController::onFlag(const Event& event) {
    constexpr int RACE = OnlineActivityCmd::RACE;
    if (event.data["oldValue"].toInt() == RACE && event.data["value"].toInt() == 0)
        showNotice("onlineAct_blueOverAlert");
    if (event.data["value"].toInt() == RACE)
        model()->forgetEnd();
    model()->openWay(view()->isOnStage());
}

void OnlineActivityController::openShop() {
    ModuleManager::openByName("shop", false);
    ModuleManager::tell("shop", "showTab", BLUE_DIAMOND_SHOP);
}

}  // namespace game::onlineActivity
