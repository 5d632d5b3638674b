/*
 * Connects the page and the model through events: taps on the buttons and chests become requests
 * to the model, and the model's results become calls on the view.
 */
#include "game/modules/explore/ExploreController.h"

#include "engine/core/Event.h"

namespace game::explore {

void ExploreController::initialize() {
    ActivityPageController::initialize();
    requestOn("ExploreOneRequest", "discovery_proc");
    requestOn("ExploreTenRequest", "discovery_ten_proc");
    view()->on("GetExploreAwardRequest", this, [this](Event& event) {
        // The data is the number of the chest. The model returns the same pose_id after success,
        // so the view knows which chest to open.
        model()->request("get_dis_award", {{"pose_id", event.data}});
    });
    model()->on("ShowExploreReward", this,
                [this](Event& event) { view()->showEffect(event.data.records<DisRSVO>()); });
    model()->on("ResetExploreButtonEnable", this, [this] { view()->setExploreButtonEnable(true); });
    model()->on("GetDiscoveryAwardReturn", this,
                [this](Event& event) { view()->onShowExploreFloorReward(event.data.toInt()); });
}

}  // namespace game::explore
