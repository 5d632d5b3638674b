// The page on which the player decomposes the spare copies of many cards at once.
#pragma once

#include <array>

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/modules/alchemy/fast/FastDecomposeModel.h"
#include "game/modules/alchemy/parts/SubModuleView.h"

namespace game::alchemy {

/// A row of the preview: the copies of one quality that would be decomposed, and the experience that they
/// would bring.
class FastDecomposeExpItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> qualityPicture;
    Ref<NineSlice> fill;
    Ref<CustomLabel> copiesLabel, expLabel;
};

/// The right side of the page: a button for each of the two types, and a description of the chosen type.
/// Raises "ChangeDecomposeType", which bubbles.
class FastDecomposeDescCanvas : public Control {
public:
    /// Returns 0 for common cards, 1 for rare cards, or -1 if no type is chosen.
    int selectedType() const { return selectedType_; }
    void resetTabButton() { selectType(-1); }

protected:
    void initialize() override;

private:
    void onTypeTap(int type);
    void selectType(int type);

    std::array<Ref<CustomButton>, 2> typeButtons;
    Ref<Image> glow;
    Ref<CustomLabel> description;
    int selectedType_ = -1;
};

/// The left side of the page: the preview, and buttons to confirm or cancel. Raises "ConfirmDecompose" and
/// "CancelDecompose", which bubble.
class FastDecomposeExpCanvas : public Control {
public:
    explicit FastDecomposeExpCanvas(Ref<ListCollection> rows) : rows(std::move(rows)) {}

    /// Shows the experience that the cards would bring.
    void updateSumExp(int exp);
    /// Shows the experience in the pool.
    void updateNowExp(int exp);

protected:
    void initialize() override;

private:
    const Ref<ListCollection> rows;
    Ref<CustomLabel> sumLabel, poolLabel;
};

class FastDecomposeView : public ViewOf<FastDecomposeModel, SubModuleView> {
public:
    /// Plays the animation of the decomposed cards, and then shows the gained experience.
    void createDecomposeMC(int gain) { playDecompose(gain, 9, 14); }

    Ref<FastDecomposeDescCanvas> fastDecomposeDescCanvas;
    Ref<FastDecomposeExpCanvas> fastDecomposeExpCanvas;

protected:
    void initialize() override;
};

}  // namespace game::alchemy
