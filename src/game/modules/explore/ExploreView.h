// The sea with its islands: what an exploration can win, how far the ship has come, and the buttons that send it on.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/CustomButton.h"
#include "game/controls/EventPage.h"
#include "game/controls/SceneryClock.h"
#include "game/records/explore/DisInfoVO.h"
#include "kit/List.h"

namespace game::explore {

class ExploreFloorCanvas;
class ExploreRewardPopup;
class ExploreStrike;

/// Raises "ExploreOneRequest" and "ExploreTenRequest"; "GetExploreAwardRequest" bubbles up from the islands.
class ExploreView : public EventPage {
public:
    ExploreView();
    ~ExploreView() override;

    /// Shows the salvo that brings these, and then what was won.
    void showEffect(std::vector<Ref<DisRSVO>> won);
    /// Ten at once can't be explored for silver.
    void setExploreButtonEnable(bool isEnabled);
    /// The chest on this island, from 0, has been opened.
    void onShowExploreFloorReward(int floor);

protected:
    void initialize() override;
    void commitData() override;
    void onDispose() override;

private:
    void addPool();
    void addCosts();
    Ref<CustomButton> addButton(const char* textKey, const char* style, double x, const char* wish);
    /// The last one in the pool that is the same; the first when none is.
    std::size_t placeOf(const DisRSVO& won) const;
    void reveal();

    Ref<DisInfoVO> info = make<DisInfoVO>();
    std::vector<Ref<DisRSVO>> won;

    Ref<ExploreFloorCanvas> floors;
    Ref<List> lstReward;
    /// Filled anew while the shots strike: the one that is hit stays in its place.
    const Ref<ListCollection> pool = make<ListCollection>();
    Ref<AddImageLabel> holdings, price;
    Ref<CustomLabel> count, silverLeft;
    Ref<CustomButton> one, ten;
    const Ref<ExploreStrike> strike;
    const Ref<ExploreRewardPopup> rewards;
};

}  // namespace game::explore
