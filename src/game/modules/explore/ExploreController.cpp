#include "game/modules/explore/ExploreController.h"

#include "engine/core/Event.h"
#include "game/modules/explore/ExploreModel.h"
#include "game/modules/explore/ExploreView.h"

namespace game::explore {

void ExploreController::initialize() {
    ActivityPageController::initialize();
    requestOn("ExploreOneRequest", "discovery_proc");
    requestOn("ExploreTenRequest", "discovery_ten_proc");
    view()->on("GetExploreAwardRequest", this, [this](Event& event) {
        model()->request("get_dis_award", {{"pose_id", event.data}});
    });
    model()->on("ShowExploreReward", this,
                [this](Event& event) { view<ExploreView>()->showEffect(event.data.records<DisRSVO>()); });
    model()->on("ResetExploreButtonEnable", this,
                [this] { view<ExploreView>()->setExploreButtonEnable(true); });
    model()->on("GetDiscoveryAwardReturn", this,
                [this](Event& event) { view<ExploreView>()->onShowExploreFloorReward(event.data.toInt()); });
}

}  // namespace game::explore
