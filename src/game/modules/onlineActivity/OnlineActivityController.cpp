#include "game/modules/onlineActivity/OnlineActivityController.h"

#include "engine/core/Event.h"
#include "game/base/Say.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/onlineActivity/OnlineActivityModel.h"
#include "game/modules/onlineActivity/OnlineActivityView.h"
#include "game/net/cmd/OnlineActivityCmd.h"
#include "game/records/common/UserData.h"

namespace game::onlineActivity {

namespace {

constexpr int BLUE_DIAMOND_SHOP = 2;

}  // namespace

void OnlineActivityController::initialize() {
    OnlineActivityModel* race = model<OnlineActivityModel>();
    OnlineActivityView* window = view<OnlineActivityView>();
    const auto openWay = [race, window] { race->openWay(window->isOnStage()); };
    const auto openWayIfShown = [race, window] {
        if (window->isOnStage())
            race->openWay(true);
    };
    window->on("addedToStage", this, [race] {
        race->forgetEnd();
        race->openWay(true);
    });
    gameEvents().on("BackInGame", this, openWayIfShown);
    DataManager::userData->on("online_activity_flag", this, &OnlineActivityController::onFlag);

    race->on("openOnlineActResult", window, [window](Event& event) { window->actListSetData(event.data); });
    race->on("openBlueRaceResult", window, [window](Event& event) { window->blueWinSetData(event.data); });
    race->on("digResult", window, [window](Event& event) { window->race->dig(event.data.toInt()); });
    race->on("cancelLost", window, [window] { window->race->forbidCancelling(); });
    race->on("fought", this, openWay);
    race->on("cancelled", this, openWayIfShown);

    window->race->on("dig", race, &OnlineActivityModel::startDig);
    window->race->on("cancelDig", this, [race] { race->request("cancelDig"); });
    window->race->on("dugOut", this, [race, openWayIfShown] {
        race->endDig();
        openWayIfShown();
    });
    window->race->on("openShop", this, &OnlineActivityController::openShop);
}

// Loads the new data even if the window is closed, so that the window opens with the right part.
void OnlineActivityController::onFlag(const Event& event) {
    constexpr int RACE = OnlineActivityCmd::RACE;
    if (event.data["oldValue"].toInt() == RACE && event.data["value"].toInt() == 0)
        say("onlineAct_blueOverAlert");
    if (event.data["value"].toInt() == RACE)
        model<OnlineActivityModel>()->forgetEnd();
    model<OnlineActivityModel>()->openWay(view()->isOnStage());
}

void OnlineActivityController::openShop() {
    ModuleManager::openByName("shop", false);
    ModuleManager::tell("shop", "showTab", BLUE_DIAMOND_SHOP);
}

}  // namespace game::onlineActivity
