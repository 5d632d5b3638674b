// The page of the mysterious shop. It also shows the pop-ups of a game, one after another.
#pragma once

#include "game/modules/alchemy/parts/SubModuleView.h"
#include "game/modules/alchemy/smelting/FingerGuess.h"
#include "game/modules/alchemy/smelting/SmeltWin.h"
#include "game/modules/alchemy/smelting/SmeltingModel.h"

namespace game::alchemy {

/// Raises "openSmeltingRequest", "meltingFlashRequest", "meltingForceReflashRequest", and
/// "meltingCardRequest" with {position, is_full}.
class SmeltingView : public ViewOf<SmeltingModel, SubModuleView> {
public:
    SmeltingView() { setName("smeltingView"); }

    void smeltWinSetData(const Value& shop);
    /// Shows a game that ends with this result, a SmeltingCmd::GameOutcome. Does nothing if the player has left
    /// the page.
    void playGuessAnimation(int flag);
    /// Closes all pop-ups of the game.
    void closeGame();

protected:
    void initialize() override;

private:
    void showResult();

    Ref<SmeltWin> smeltWin;
    Ref<SmeltFingerGuessCanvas> choicePopup;
    Ref<SmeltFingerGuessing> duelPopup;
    Ref<SmeltFingerGuessResult> resultPopup;
    SmeltingCmd::GameOutcome outcome = SmeltingCmd::TIE;
};

}  // namespace game::alchemy
