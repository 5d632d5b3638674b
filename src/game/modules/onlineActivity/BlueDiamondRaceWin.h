// The window of the blue-diamond race. It shows the quarry in which the player digs, the players with the
// most diamonds, and messages about the race.
#pragma once

#include "game/controls/Countdown.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/LineFeed.h"
#include "game/controls/windows/Window.h"
#include "kit/List.h"

namespace game::onlineActivity {

class Quarry;

/// Raises "dig" and "cancelDig" when the player wants to begin or cancel a dig, "dugOut" when the time of a
/// dig is over or its diamonds have arrived, and "openShop" when he wants to go to the shop.
class BlueDiamondRaceWin : public Window {
public:
    BlueDiamondRaceWin();
    ~BlueDiamondRaceWin() override;

    /// Takes the server's data about the race. This data does not say whether the player is digging.
    void setData(Value state);
    /// Shows that the player is digging for the next `seconds`. If they are 0, shows that he is not digging.
    void showDigging(int seconds);
    /// Disables the button that cancels the dig. Call this if the reply to a cancellation was lost: the dig
    /// may already be cancelled, and another request would begin a new one.
    void disableCancelling();
    /// Call this when the race is over. It ends the dig on the screen and removes all messages, so that the
    /// next race begins without old ones.
    void reset();

protected:
    void initialize() override;
    void draw() override;
    void onTriggeredClose() override;

private:
    void createDigArea();
    void createTables();
    void commitData();
    void showMyDiamonds();
    void onDiamonds();
    void onSecond();
    void onTimeOver();
    void showRules();
    /// Raises `event`, with which the player leaves the window. If he is digging and can still cancel the
    /// dig, he is asked first whether he wants to cancel it.
    void confirmLeaving(const char* event);

    Value raceData;
    const Ref<Countdown> digCountdown = adopt(make<Countdown>());
    int shownDiamonds = 0;
    /// True while new diamonds count as the result of a dig.
    bool awaitsDiamonds = false;
    Ref<DelayedCall> diamondTimeout;
    Ref<Quarry> quarry;
    Ref<CustomLabel> diamondsPerDigLabel;
    Ref<CustomButton> btnDig;
    Ref<CustomButton> btnCancel;
    Ref<Container> digTimePanel;
    Ref<CustomLabel> secondsLeftLabel;
    Ref<CustomLabel> digsLeftLabel;
    Ref<CustomLabel> myDiamondsLabel;
    const Ref<ListCollection> leaders = make<ListCollection>();
    const Ref<LineFeed> log = make<LineFeed>(LineFeed::Options{.maxLines = 30, .leading = 12});
};

}  // namespace game::onlineActivity
