// One half of a deck editor: the lit well in which a list of cards lies, and how it answers a carried card.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/Create.h"

namespace game {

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
