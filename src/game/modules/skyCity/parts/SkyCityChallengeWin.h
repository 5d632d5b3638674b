// The stage that the player is in: its levels, one above the other, and the ways through them.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Window.h"
#include "game/records/skyCity/SkyInfoData.h"
#include "kit/List.h"

namespace game::skyCity {

class BuySkyTicketWin;
class RaidsPopup;

/// Bubbles "openFightRequest" with the id of a level, "buyTicketRequest" and "raidsRequest" with that of the stage,
/// and "overChallengeRequest". Raises "Close".
class SkyCityChallengeWin : public FullWindow {
public:
    SkyCityChallengeWin();
    ~SkyCityChallengeWin() override;

    void setData(Ref<SkyForceData> stage);
    /// The player has seen the city: from now on his level is there at once, without a ride.
    void over() { isKnown = true; }
    /// A revival was bought: the fight that it was for begins.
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
