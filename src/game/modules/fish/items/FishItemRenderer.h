// What moves in the tank: fish and bubbles.
#pragma once

#include "game/controls/Countdown.h"
#include "game/controls/Create.h"
#include "game/controls/SceneryClock.h"
#include "game/records/fish/FishData.h"

namespace game::fish {

/// A whole number from 0 on, by chance.
double upTo(double most);

/// Swims about its parent and counts its time down. Raises "Tap" with its pid, and "HasFishRiped".
class FishItemRenderer : public Control {
public:
    FishItemRenderer(Ref<FishInfoVO> fish, Ref<SceneryClock> scenery);

    const Ref<FishInfoVO> dataVO;

    /// Seconds until it is ripe. At 0 it shows that with its next tick.
    int intTime() const { return growth->secondsLeft(); }
    void setIntTime(int seconds);
    void addFodder() { setIntTime(0); }
    /// It is sold: it flies to the purse as coins, and is gone.
    void changeToSilver();

protected:
    void initialize() override;
    void onDispose() override;

private:
    void addBody();
    void addGauge();
    Point somewhere() const;
    void swim();
    void showTime();
    void ripen();
    void dropSpark();

    const Ref<SceneryClock> scenery;
    int shownTime = -1;
    const Ref<Countdown> growth = make<Countdown>();
    /// Turns the fish and its glow to where it swims.
    Ref<Container> body;
    Ref<FrameClip> figure;
    Ref<Image> glow;
    Ref<Container> gauge;
    Ref<Image> bar;
    Ref<CustomLabel> time;
    Ref<Image> hint;
    Ref<Tween> leg;
};

class BubbleItem : public Control {
public:
    /// Rises from where it is, and is gone at the top.
    void beginMove(SceneryClock& scenery);

protected:
    void initialize() override;
};

}  // namespace game::fish
