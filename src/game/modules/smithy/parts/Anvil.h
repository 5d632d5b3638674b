// A slot above the fire, and what is seen of a stroke. It stands with its middle at its place.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/AddImageLabel.h"
#include "game/modules/smithy/parts/ForgeCells.h"

namespace game::smithy {

/// The light that flies across the middle of the screen when something has come off well.
void showSuccessAnimation();

class Anvil : public Control {
public:
    /// All is over within a second, when the next stroke may fall.
    void showStroke();
    void showBreakthrough(Colour colour);
    void showMiss();

    const Ref<ItemGrips> slot = make<ItemGrips>();

protected:
    void initialize() override;

private:
    void flash();
    void sendRing(Colour colour, double delay);
    void throwSpark(int number);
    void filterFor(double seconds, double brightness);

    Ref<Image> fire;
    Ref<DelayedCall> unfiltering;
};

/// What a stroke has gained, in signs; it rises from where it was put, and fades.
class GainLabel : public Control {
public:
    void show(const EquipData& piece);

protected:
    void initialize() override;

private:
    Ref<AddImageLabel> signs;
    Ref<Tween> rising;
};

}  // namespace game::smithy
