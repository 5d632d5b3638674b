// The background of one half of a deck editor. Its light shows whether this half accepts the card that the
// player carries.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/Create.h"

namespace game {

class DeckHalf : public Control {
public:
    /// What the half shows while the player carries a card:
    /// - Idle: no half accepts a card now.
    /// - Accepting: this half accepts the card.
    /// - Ready: this half accepts the card, and the card is over it.
    /// - OtherAccepting, OtherReady: the same for the other half.
    enum class State { OtherReady, OtherAccepting, Idle, Accepting, Ready };

    explicit DeckHalf(Colour lightColour) : lightColour(lightColour) {}
    /// The dark layer of this half. The editor must add it in front of the cards.
    const Ref<Quad> shade = make<Quad>(375, 558, 0x0A0608, 0);

    void setState(State state);

protected:
    void initialize() override;

private:
    const Colour lightColour;
    Ref<Image> acceptLight;
    Ref<Panel> frame;
    Ref<Tween> transition;
};

}  // namespace game
