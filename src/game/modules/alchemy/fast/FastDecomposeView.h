// The page on which all spare copies are dissolved at a stroke.
#pragma once

#include <array>

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/modules/alchemy/parts/SubModuleView.h"

namespace game::alchemy {

/// What would go of one quality.
class FastDecomposeExpItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> quality;
    Ref<NineSlice> fill;
    Ref<CustomLabel> copies, worth;
};

/// The modes and what they mean. "ChangeDecomposeType" bubbles from it.
class FastDecomposeDescCanvas : public Control {
public:
    /// -1 while none is chosen.
    int selectedType() const { return selected; }
    void resetTabButton() { select(-1); }

protected:
    void initialize() override;

private:
    void onMode(int mode);
    void select(int mode);

    std::array<Ref<CustomButton>, 2> modes;
    Ref<Image> halo;
    Ref<CustomLabel> description;
    int selected = -1;
};

/// The preview. "ConfirmDecompose" and "CancelDecompose" bubble from it.
class FastDecomposeExpCanvas : public Control {
public:
    explicit FastDecomposeExpCanvas(Ref<ListCollection> rows) : rows(std::move(rows)) {}

    void updateSumExp(int exp);
    void updateNowExp(int exp);

protected:
    void initialize() override;

private:
    const Ref<ListCollection> rows;
    Ref<CustomLabel> sum, pool;
};

class FastDecomposeView : public SubModuleView {
public:
    void createDecomposeMC(int gain) { playDecompose(gain, 9, 14); }

    Ref<FastDecomposeDescCanvas> fastDecomposeDescCanvas;
    Ref<FastDecomposeExpCanvas> fastDecomposeExpCanvas;

protected:
    void initialize() override;
};

}  // namespace game::alchemy
