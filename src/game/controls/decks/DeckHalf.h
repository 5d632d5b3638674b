// The background of one half of a deck editor. Its light shows whether this half accepts the card that the
// player carries.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/Create.h"

namespace game {

class DeckHalf : public Control {
public:
    /// What the half shows while the player carries a card. Idle: no half accepts a card now. Accepting: this
    /// half accepts the card. Ready: the card is also over this half. OtherAccepting and OtherReady mean the
    /// same for the other half.
    enum class Mood { Dark, Dim, Calm, Inviting, Ready };

    explicit DeckHalf(Colour lamp) : lamp(lamp) {}
    /// The dark layer of this half. The editor must add it above the cards.
    const Ref<Quad> shade = make<Quad>(375, 558, 0x0A0608, 0);

    void setMood(Mood mood);

protected:
    void initialize() override;

private:
    const Colour lamp;
    Ref<Image> welcome;
    Ref<Panel> frame;
    Ref<Tween> change;
};

}  // namespace game
