// The fish and the bubbles that move in the tank.
#pragma once

#include "game/controls/Countdown.h"
#include "game/controls/Create.h"
#include "game/controls/SceneryClock.h"
#include "game/records/fish/FishData.h"

namespace game::fish {

/// Returns a random whole number from 0 to `max`.
double randomUpTo(double max);

/// A fish that swims around in its parent, and counts the seconds until it is full-grown. Raises "Tap" with
/// its `pid` when the player taps it, and "HasFishRiped" when it is full-grown.
class FishItemRenderer : public Control {
public:
    FishItemRenderer(Ref<FishInfoVO> fish, Ref<SceneryClock> sceneryClock);

    const Ref<FishInfoVO> dataVO;

    /// The seconds until the fish is full-grown, or 0 if it already is.
    int intTime() const { return growthCountdown->secondsLeft(); }
    /// Changes the seconds until the fish is full-grown. Does nothing if it is already full-grown. With 0, it
    /// is full-grown one second later.
    void setIntTime(int seconds);
    void addFodder() { setIntTime(0); }
    /// Shows that the fish is sold: it turns into coins, which fly to the player's silver. Then the object
    /// disposes itself.
    void changeToSilver();

protected:
    void initialize() override;

private:
    void addBody();
    void addTimeBar();
    Point randomPosition() const;
    void swimToNextPosition();
    void showTime();
    void onFullGrown();
    void addSpark();

    const Ref<SceneryClock> sceneryClock;
    int shownSeconds = -1;
    const Ref<Countdown> growthCountdown = adopt(make<Countdown>());
    /// Contains the fish and its glow. It is mirrored when the fish swims to the left.
    Ref<Container> body;
    Ref<FrameClip> figure;
    Ref<Image> glow;
    Ref<Container> timeBar;
    Ref<Image> timeBarFill;
    Ref<CustomLabel> timeLabel;
    Ref<Image> tapHint;
    Ref<Tween> swimTween;
};

class BubbleItem : public Control {
public:
    /// Lets the bubble rise from its position to the top of the tank, where it disposes itself.
    void beginMove(SceneryClock& sceneryClock);

protected:
    void initialize() override;
};

}  // namespace game::fish
