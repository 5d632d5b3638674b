#include "game/modules/goddessRock/GoddessRockController.h"

#include "engine/core/Event.h"
#include "game/manager/DataManager.h"
#include "game/modules/goddessRock/parts/GodRockRuleWin.h"
#include "game/modules/goddessRock/parts/GoddessRockRankWin.h"
#include "game/modules/goddessRock/parts/GoddessRockWin.h"
#include "game/net/cmd/GoddessRockCmd.h"
#include "game/records/common/UserData.h"

namespace game::goddessRock {

void GoddessRockController::initialize() {
    auto* page = view();
    page->on("addedToStage", this, &GoddessRockController::onShown);
    // At a full hour, there may be a new reward, while the flag below does not change because of an older one.
    for (const char* eventName : {"BackInGame", "HourBegan"})
        onGameEventWhileShown(eventName, [this] { model()->request("openGoddessRock"); });
    // The player can claim a new reward: load the page again.
    DataManager::userData->on("nvshen_flag", this, [this](Event& event) {
        if (view()->isOnStage() && event.data["value"].toInt() == GoddessRockCmd::REWARD_WAITS)
            model()->request("openGoddessRock");
    });
    requestOn("openRuleIndex", "openRule");
    requestOn("openRanking", "openRanking");
    page->on("getAward", this, &GoddessRockController::claimReward);

    model()->on("openGoddessRockResult", page, [page](Event& event) {
        page->goddessRockWin->setVisible(true);
        page->goddessRockWin->setData(event.data);
        page->godRockRuleWin->setTarBerData(event.data["nvShenAwardListVO"]);
    });
    model()->on("openRuleResult", page, [page](Event& event) { page->godRockRuleWin->setData(event.data); });
    model()->on("openRankingResult", page, [page](Event& event) {
        // The player may have left the page before the reply has arrived.
        if (!page->isOnStage())
            return;
        page->openRockRankWin();
        page->godRockRankWin->setData(event.data);
    });
}

void GoddessRockController::onShown() {
    model()->request("openGoddessRock");
    if (DataManager::userData->nvshen_flag == GoddessRockCmd::REWARD_WAITS)
        model()->request("openRanking");
    view()->goddessRockWin->setVisible(false);
}

void GoddessRockController::claimReward(const Event& event) {
    model()->curTime = event.data.toInt();
    model()->request("getAward", {{"cur_time", event.data.toInt()}});
}

}  // namespace game::goddessRock
