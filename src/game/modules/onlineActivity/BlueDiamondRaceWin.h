// The race: the quarry where the player digs, the leaders, and what has happened.
#pragma once

#include "game/controls/Countdown.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/LineFeed.h"
#include "game/controls/windows/Window.h"
#include "kit/List.h"

namespace game::onlineActivity {

class Quarry;

/// Raises "dig" and "cancelDig", "dugOut" when a dig is over, and "openShop".
class BlueDiamondRaceWin : public Window {
public:
    BlueDiamondRaceWin();
    ~BlueDiamondRaceWin() override;

    /// The server's state. It says nothing of a dig that is under way.
    void setData(Value state);
    /// For so many seconds from now on; 0 ends it.
    void dig(int seconds);
    /// The dig may have been given up already, and asking again would begin the next one.
    void forbidCancelling();
    /// The race is over: the next one begins with an empty log.
    void reset();

protected:
    void initialize() override;
    void draw() override;
    void onTriggeredClose() override;
    void onDispose() override;

private:
    void createDig();
    void createTables();
    void commitData();
    void showOwnDiamonds();
    void onDiamonds(const Event& event);
    void onSecond();
    void onTimeOver();
    void showRules();
    /// Does it at once, or asks first whether to give up the dig.
    void leaveFor(const char* event);

    Value state;
    const Ref<Countdown> digTime = make<Countdown>();
    /// Diamonds that come now are those of the dig.
    bool awaitsDiamonds = false;
    Ref<DelayedCall> patience;
    Ref<Quarry> quarry;
    Ref<CustomLabel> onOffer;
    Ref<CustomButton> digButton;
    Ref<CustomButton> cancel;
    Ref<Container> waiting;
    Ref<CustomLabel> secondsLeft;
    Ref<CustomLabel> digsLeft;
    Ref<CustomLabel> ownDiamonds;
    const Ref<ListCollection> leaders = make<ListCollection>();
    const Ref<LineFeed> log = make<LineFeed>(LineFeed::Look{.most = 30, .leading = 12});
};

}  // namespace game::onlineActivity
