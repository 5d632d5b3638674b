// The page of the voyage: the possible rewards of an exploration, the ship on its route with the chests, and
// the buttons that start one exploration or ten.
#pragma once

#include "game/controls/ActivityPage.h"
#include "game/controls/AddImageLabel.h"
#include "game/controls/CustomButton.h"
#include "game/controls/SceneryClock.h"
#include "game/records/explore/DisInfoVO.h"
#include "kit/List.h"

namespace game::explore {

class ExploreFloorCanvas;
class ExploreRewardPopup;
class ExploreShotAnimation;

/// Raises "ExploreOneRequest" and "ExploreTenRequest". "GetExploreAwardRequest" bubbles up from the chests.
class ExploreView : public ActivityPage {
public:
    ExploreView();
    ~ExploreView() override;

    /// Shows the rewards that the player has won. If this page is visible, the ship first fires at the
    /// possible rewards. After a single exploration, it hits only the reward that he has won.
    void showEffect(std::vector<Ref<DisRSVO>> newRewards);
    /// Enables or disables both buttons. The button for ten explorations stays disabled while the player pays
    /// with silver.
    void setExploreButtonEnable(bool isEnabled);
    /// Shows the chest with this number as opened, and opens a pop-up with its content. The first chest is 0.
    void onShowExploreFloorReward(int chest);

protected:
    void initialize() override;
    void commitData() override;

private:
    void addPossibleRewards();
    void addCosts();
    void showMoney();
    Ref<CustomButton> addButton(const char* textKey, const char* style, double x, const char* eventName);
    /// Returns the position of a reward among the possible rewards. If several of them are equal to it,
    /// returns the last position. If none is equal, returns 0.
    std::size_t positionOf(const DisRSVO& reward) const;
    void showWonRewards();

    Ref<DisInfoVO> info = make<DisInfoVO>();
    std::vector<Ref<DisRSVO>> wonRewards;

    Ref<ExploreFloorCanvas> routeCanvas;
    Ref<List> lstReward;
    /// The possible rewards. New data replaces the entries, but never this object: otherwise the list on the
    /// screen would lose its scroll position while the ship fires.
    const Ref<ListCollection> possibleRewards = make<ListCollection>();
    Ref<AddImageLabel> lblMoney, lblPrice;
    Ref<CustomLabel> lblExplorations, lblSilverExplorations;
    Ref<CustomButton> btnExploreOnce, btnExploreTen;
    const Ref<ExploreShotAnimation> shotAnimation;
    const Ref<ExploreRewardPopup> rewardPopup;
};

}  // namespace game::explore
