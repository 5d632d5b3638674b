// The area in which the player is: the list of its floors, and buttons to fight, to sweep the area and to
// leave it.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Window.h"
#include "game/records/skyCity/SkyInfoData.h"
#include "kit/List.h"

namespace game::skyCity {

class BuySkyTicketWin;
class RaidsPopup;

/// Raises "Close" and these events, which bubble:
/// - "openFightRequest" with the id of the floor: the player wants to fight there
/// - "buyTicketRequest" with the id of the area: he wants to buy a revival
/// - "raidsRequest" with the id of the area: he wants to sweep it
/// - "overChallengeRequest": he wants to leave the area
class SkyCityChallengeWin : public FullWindow {
public:
    SkyCityChallengeWin();
    ~SkyCityChallengeWin() override;

    void setData(Ref<SkyForceData> newArea);
    /// Call this when the player returns to the list of areas or closes the window. From then on, the list of
    /// floors jumps to the player's floor, instead of scrolling there with an animation.
    void over() { jumpsToFloor = true; }
    /// Call this when the player has bought a revival. It starts the fight for which he needed it, unless he
    /// has closed the question about buying it.
    void addTicket();

protected:
    void initialize() override;
    void onTriggeredClose() override;

private:
    void showBackground();
    void addHeading(Container& frame);
    void addFloors(Container& frame);
    void addButtons(Container& frame);
    void scrollByFloors(int direction);
    void scrollToCurrentFloor();

    void goChallenge(const Event& event);
    void confirmSweep();
    void confirmEnd();

    Ref<SkyForceData> area;
    int chosenFloorId = 0;
    bool jumpsToFloor = false;

    Ref<Image> background;
    Ref<CustomLabel> lblName, lblRevivals, lblMastery;
    Ref<Image> masteryBar;
    Ref<List> floorList;
    const Ref<BuySkyTicketWin> revivalPopup;
    const Ref<RaidsPopup> sweepPopup;
};

}  // namespace game::skyCity
