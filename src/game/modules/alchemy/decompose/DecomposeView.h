// The page on which the player chooses cards and decomposes them.
#pragma once

#include "game/controls/windows/QuestionPopup.h"
#include "game/modules/alchemy/decompose/DecomposeModel.h"
#include "game/modules/alchemy/parts/CardPickPanel.h"
#include "game/modules/alchemy/parts/SubModuleView.h"

namespace game::alchemy {

/// Asks for confirmation before valuable cards are decomposed. Raises "CardExpDecompose" when the player
/// agrees.
class ComfirmPopup : public QuestionPopup {
public:
    ComfirmPopup();
};

/// The left side of the page: the slots, the experience that their cards will bring, and the button to
/// decompose them. Raises "RemoveCard" (the index of a slot) and "clickCardExpDecompose", which bubble.
class DecomposeCardsCanvas : public ViewOf<DecomposeModel> {
public:
    Ref<List> lstCards;
    Ref<CustomButton> btnDecompose;

protected:
    void initialize() override;

private:
    /// Shows the experience that the cards in the slots will bring.
    void updateExpFill();
    /// Shows the experience in the pool.
    void nowExp();
    void onSlotTap();
    void onDecompose();

    Ref<CustomLabel> gainLabel, poolLabel;
    Ref<Image> buttonPicture;
    Ref<ComfirmPopup> confirmPopup;
};

/// The content of the page: the slots on the left, the player's cards on the right. Raises "addCardDecompose"
/// (a card that can be put into a slot) and "OpenLock", which bubble.
class DecomposeWin : public ViewOf<DecomposeModel> {
public:
    /// Lists only the units of this quality, or all units for 0.
    void resetPick(int quality);

    Ref<DecomposeCardsCanvas> decomposeCardsCanvas;
    Ref<TabCardPanel> cardPanel;

protected:
    void initialize() override;

private:
    void onCardTap(const Event& event);
    void toggleBatch();
    void updateBatchIcon();

    Ref<CustomButton> btnBatch;
};

class DecomposeView : public SubModuleView {
public:
    DecomposeView() { setName("decomposeView"); }

    /// Plays the animation of the decomposed cards, and then shows the gained experience.
    void createDecomposeMC(int gain) { playDecompose(gain, 0, 20); }

    Ref<DecomposeWin> decomposeWin;

protected:
    void initialize() override;
};

}  // namespace game::alchemy
