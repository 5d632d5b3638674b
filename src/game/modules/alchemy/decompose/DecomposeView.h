// The page on which cards are dissolved by hand.
#pragma once

#include "game/controls/windows/QuestionPopup.h"
#include "game/modules/alchemy/parts/CardPickPanel.h"
#include "game/modules/alchemy/parts/SubModuleView.h"

namespace game::alchemy {

/// Asks before precious cards go. Raises "CardExpDecompose" when the player agrees.
class ComfirmPopup : public QuestionPopup {
public:
    ComfirmPopup();
};

/// The slots, what they are worth, and the button. "RemoveCard" (a slot's index) and "clickCardExpDecompose"
/// bubble from it.
class DecomposeCardsCanvas : public View {
public:
    Ref<List> lstCards;
    Ref<CustomButton> btnDecompose;

protected:
    void initialize() override;

private:
    void updateExpFill();
    void nowExp();
    void onSlot();
    void onDecompose();

    Ref<CustomLabel> preview, pool;
    Ref<Image> word;
    Ref<ComfirmPopup> comfirmShow;
};

/// "addCardDecompose" (a card that may go into a slot) and "OpenLock" bubble from it.
class DecomposeWin : public View {
public:
    Ref<DecomposeCardsCanvas> decomposeCardsCanvas;
    Ref<PickSide> cards;

protected:
    void initialize() override;

private:
    void onCard(const Event& event);
    void onBatch();
    void showBatch();

    Ref<CustomButton> batch;
};

class DecomposeView : public SubModuleView {
public:
    DecomposeView() { setName("decomposeView"); }

    void createDecomposeMC(int gain) { playDecompose(gain, 0, 20); }

    Ref<DecomposeWin> decomposeWin;

protected:
    void initialize() override;
};

}  // namespace game::alchemy
