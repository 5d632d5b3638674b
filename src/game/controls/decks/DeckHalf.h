// One half of a deck editor: the lit well in which a list of cards lies, and how it answers a carried card.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/Create.h"

namespace game {

/// A picture that adds its light, with its middle where it is placed: "glow", "ring" or "card".
Ref<Image> deckLight(std::string_view kind, Point size, Colour tint, double strength);

class DeckHalf : public Control {
public:
    enum class Mood { Dark, Dim, Calm, Inviting, Ready };

    explicit DeckHalf(Colour lamp) : lamp(lamp) {}
    /// What darkens the half; the window lays it over the cards.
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
