// The page of upgrades: a card is carried from the list on the right to the panel on the left.
#pragma once

#include "game/modules/alchemy/evolution/EvolutionMainCardCanvas.h"
#include "game/modules/alchemy/parts/CardPickPanel.h"
#include "game/modules/alchemy/parts/SubModuleView.h"

namespace game::alchemy {

/// "AddMainCard" and "setCardStatus" bubble from it. Raises "CloseEvolutionSucc" when the player has seen his
/// new card.
class EvolutionWin : public View {
public:
    void showEvolutionSuccEffect();

    Ref<EvolutionMainCardCanvas> evolutionMainCardCanvas;
    Ref<PickSide> cards;

protected:
    void initialize() override;

private:
    void onDrop(Event& event);
    void onCardTip(const Event& event);
    void onProtect();
};

/// Raises "PlayEffectComplete" or "EvolutionRefused" at the end of each upgrade.
class EvolutionView : public SubModuleView {
public:
    EvolutionView() { setName("evolutionView"); }

    Ref<EvolutionWin> evolutionWin;

protected:
    void initialize() override;

private:
    void playUpgrade();
    /// Shows the state of the model.
    void showCard();
    void showProgress();
};

}  // namespace game::alchemy
