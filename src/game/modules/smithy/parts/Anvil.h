// The slot for the piece that is being strengthened, with a fire behind it and effects for success and
// failure. The position of this control is its centre.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/AddImageLabel.h"
#include "game/modules/smithy/parts/ForgeCells.h"

namespace game::smithy {

/// Shows a short animation in the middle of the screen, after a success.
void showSuccessAnimation();

class Anvil : public Control {
public:
    /// showStrengthened(), showBreakthrough() and showFailure() play short effects, which end before the next
    /// automatic strengthening.
    void showStrengthened();
    void showBreakthrough(Colour colour);
    void showFailure();

    const Ref<ItemGrips> slot = make<ItemGrips>();

protected:
    void initialize() override;

private:
    void playSuccess();
    void addRing(Colour colour, double delay);
    void addSpark(int sparkIndex);
    void changeBrightness(double seconds, double brightness);

    Ref<Image> fireLight;
    Ref<DelayedCall> pendingFilterRemoval;
};

/// Shows how much a value has risen. The text appears below the slot, rises and fades.
class GainLabel : public Control {
public:
    void show(const EquipData& piece);

protected:
    void initialize() override;

private:
    Ref<AddImageLabel> iconText;
    Ref<Tween> riseTween;
};

}  // namespace game::smithy
