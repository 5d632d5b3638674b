// The page on which cards are upgraded. The player drags a card from the list on the right to the panel on
// the left.
#pragma once

#include "game/modules/alchemy/evolution/EvolutionMainCardCanvas.h"
#include "game/modules/alchemy/evolution/EvolutionModel.h"
#include "game/modules/alchemy/parts/CardPickPanel.h"
#include "game/modules/alchemy/parts/SubModuleView.h"

namespace game::alchemy {

/// The content of the page. Raises "AddMainCard" (the card that was dropped) and "setCardStatus" (a new card
/// was looked at), which bubble, and "CloseEvolutionSucc" when the player has closed the tip with his
/// upgraded card.
class EvolutionWin : public ViewOf<EvolutionModel> {
public:
    void showEvolutionSuccEffect();

    Ref<EvolutionMainCardCanvas> evolutionMainCardCanvas;
    Ref<TabCardPanel> cardPanel;

protected:
    void initialize() override;

private:
    void onDrop(Event& event);
    void onCardTip(const Event& event);
    void openProtectedCards();
};

/// Raises "PlayEffectComplete" or "EvolutionRefused" when an upgrade has ended.
class EvolutionView : public ViewOf<EvolutionModel, SubModuleView> {
public:
    EvolutionView() { setName("evolutionView"); }

    Ref<EvolutionWin> evolutionWin;

protected:
    void initialize() override;

private:
    void playUpgrade();
    /// Shows the model's chosen card and its progress.
    void showCard();
    void showProgress();
};

}  // namespace game::alchemy
