// The route of the ship, with three chests beside it.
#pragma once

#include <array>

#include "engine/display/Image.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/SceneryClock.h"
#include "game/modules/explore/parts/ExplorePopups.h"
#include "game/records/explore/DisInfoVO.h"

namespace game::explore {

/// Raises the bubbling event "GetExploreAwardRequest" with the number of a chest, from 0, when the player
/// taps a chest that he has reached. If he has not reached the chest yet, he sees what is in it.
class ExploreFloorCanvas : public Control {
public:
    static constexpr std::size_t ISLANDS = 3;

    void setData(Ref<DisInfoVO> newInfo);
    /// Shows this chest as opened.
    void setRewardBoxState(int island);
    void showReward(int island);
    /// If `isAway` is true, hides the ship, because the animation of the shots shows it elsewhere. Otherwise
    /// shows the ship again, and moves it to its new position.
    void setShipAway(bool isAway);

protected:
    void initialize() override;

private:
    struct Island {
        Ref<CustomButton> btnChest;
        Ref<CustomLabel> lblThreshold;
        Ref<Image> glow;
    };

    int explorationsFor(std::size_t island) const;
    bool isChestTaken(std::size_t island) const;
    void showChest(std::size_t island, bool isOpen);
    void onTapChest(std::size_t island);
    void moveShip(bool isAnimated);
    void showProgress(double explorations);

    Ref<DisInfoVO> info;
    double shownExplorations = -1;
    Ref<Image> ship, routeProgress;
    std::array<Island, ISLANDS> islands;
    Ref<Tween> shipTween;
    Ref<SceneryClock> waveClock;
    const Ref<ExploreFloorPointRewardPopup> chestPopup = adopt(make<ExploreFloorPointRewardPopup>());
};

}  // namespace game::explore
