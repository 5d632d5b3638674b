// The slot machine, its reel, and the cards on it.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/records/common/CardData.h"

namespace game::shop {

/// A small card. If the player has already won it, a dark cover says so.
class EnableSlotCardItemRenderer : public BaseCardItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Container> cover;
};

/// The reel with the cards. The player sees only one card of it at a time. Raises "EndSolt" when the reel has
/// stopped at the won card; the event bubbles.
class CreditsExchangeSlotCanvas : public Container {
public:
    CreditsExchangeSlotCanvas();

    /// Fills the reel with the cards in random order, followed by `result`, the won card.
    void fillCardData(std::vector<Value> cards, const Ref<CardData>& result);
    /// Spins the reel until it stops at the won card.
    void startSolt();
    /// Stops and empties the reel, and hides it.
    void resetAllCard();

private:
    Ref<Container> column;
    Ref<Tween> spinTween;
    Ref<DelayedCall> pendingReset;
};

/// The slot machine. Raises "StartExchange" when the player pulls the lever, and "EndSolt" when the reel has
/// stopped.
class MainSlotCanvas : public Control {
public:
    /// True shows how the lever moves, and hides the price, so that the reel is visible. False shows the
    /// price, and the lever can be pulled again.
    void setPulled(bool isPulled);
    /// Fills the reel, plays a sound, and then spins the reel.
    void fillCardData(const std::vector<Value>& cards, const Ref<CardData>& result);
    /// Stops and hides the reel.
    void resetSlotEffect();

protected:
    void initialize() override;

private:
    Ref<CreditsExchangeSlotCanvas> reel;
    Ref<CustomLabel> clbCost;
    Ref<Image> lever;
    /// The invisible area over the lever's handle, which the player taps.
    Ref<Quad> quadStick;
    Ref<DelayedCall> pendingSpin;
};

}  // namespace game::shop
