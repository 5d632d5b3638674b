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

/// Raises these bubbling events: "openFightRequest" with the id of a floor, "buyTicketRequest" and
/// "raidsRequest" with the id of the area, and "overChallengeRequest" to leave the area. It also raises
/// "Close".
class SkyCityChallengeWin : public FullWindow {
public:
    SkyCityChallengeWin();
    ~SkyCityChallengeWin() override;

    void setData(Ref<SkyForceData> stage);
    /// Call this when the player has seen the list of areas, or leaves. From then on, the list of floors
    /// shows the player's floor at once instead of scrolling to it.
    void over() { isKnown = true; }
    /// Call this when the player has bought a revival. It starts the fight for which he needed it.
    void addTicket();

protected:
    void initialize() override;
    void onTriggeredClose() override;
    void onDispose() override;

private:
    void showBackground();
    void addHeading(Container& frame);
    void addLevels(Container& frame);
    void addButtons(Container& frame);
    void scrollByLevels(int direction);
    void showCurrentLevel();

    void goChallenge(const Event& event);
    void askToSweep();
    void askToEnd();

    Ref<SkyForceData> stage;
    int chosenLevel = 0;
    bool isKnown = false;

    Ref<Image> background;
    Ref<CustomLabel> name, revivals, skill;
    Ref<Image> bar;
    Ref<List> levels;
    const Ref<BuySkyTicketWin> revival;
    const Ref<RaidsPopup> sweep;
};

}  // namespace game::skyCity
