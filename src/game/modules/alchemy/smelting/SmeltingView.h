// The page of the mysterious shop, and the course of a game in it.
#pragma once

#include "game/modules/alchemy/parts/SubModuleView.h"
#include "game/modules/alchemy/smelting/FingerGuess.h"
#include "game/modules/alchemy/smelting/SmeltWin.h"

namespace game::alchemy {

/// Raises "openSmeltingRequest", "meltingFlashRequest", "meltingForceReflashRequest", and "meltingCardRequest"
/// with {position, is_full}.
class SmeltingView : public SubModuleView {
public:
    SmeltingView() { setName("smeltingView"); }

    void smeltWinSetData(const Value& shop);
    /// Plays the game as the server says that it ended.
    void playGuessAnimation(int flag);
    /// Takes all of the game's pop-ups off the screen.
    void closeGame();

protected:
    void initialize() override;

private:
    void showResult();

    Ref<SmeltWin> smeltWin;
    Ref<SmeltFingerGuessCanvas> choice;
    Ref<SmeltFingerGuessing> duel;
    Ref<SmeltFingerGuessResult> result;
    GuessOutcome outcome = GuessOutcome::Draw;
};

}  // namespace game::alchemy
