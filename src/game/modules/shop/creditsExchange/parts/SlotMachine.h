// The slot machine, its reel, and the cards on it.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/records/common/CardData.h"

namespace game::shop {

/// A small card, which is covered once it has been won.
class EnableSlotCardItemRenderer : public BaseCardItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Container> cover;
};

/// The window that shows one card of the reel. Raises "EndSolt" when it stands on the winning one.
class CreditsExchangeSlotCanvas : public Container {
public:
    CreditsExchangeSlotCanvas();

    /// The cards by chance, and the winning one last.
    void fillCardData(std::vector<Value> cards, const Ref<CardData>& result);
    void startSolt();
    void resetAllCard();

private:
    Ref<Container> column;
    Ref<Tween> spin;
    Ref<DelayedCall> clearing;
};

/// Raises "StartExchange" when its lever is pulled, and "EndSolt".
class MainSlotCanvas : public Control {
public:
    /// The lever is down, and the price makes way for the reel.
    void setPulled(bool isPulled);
    /// The horn sounds, then the reel spins.
    void fillCardData(const std::vector<Value>& cards, const Ref<CardData>& result);
    void resetSlotEffect();

protected:
    void initialize() override;

private:
    Ref<CreditsExchangeSlotCanvas> reel;
    Ref<CustomLabel> clbCost;
    Ref<Image> lever;
    Ref<Quad> quadStick;
    Ref<DelayedCall> horn;
};

}  // namespace game::shop
