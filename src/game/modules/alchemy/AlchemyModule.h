// The alchemy: the player decomposes cards into experience, upgrades other cards with it, and locks cards
// against being decomposed. The pages of its window are listed in Pages.cpp.
//
// Other features may raise these events on it:
// - "showTab" with a tab's index shows this tab.
// - "resetPick" with a quality shows only units of this quality in the card list of the current page; 0 shows
//   all.
// - "PickSingly" with true makes each tap choose a single copy of a card, which the guide needs; with false
//   the player's own setting counts again.
//
// The guide finds these parts by their names and waits for their events:
// - "decomposeView" raises "DecomposeEffectComplete" or "DecomposeRefused".
// - "decomposeWin" raises "addCardDecompose".
// - "decomposeCardsCanvas" raises "clickCardExpDecompose".
// - "btnDecompose" is the button that decomposes the cards.
// - "evolutionView" raises "EvolutionRefused" if an upgrade has failed.
// - "evolutionWin" raises "AddMainCard" and "CloseEvolutionSucc".
// - "evolutionMainCardCanvas" raises "EvolutionCardRequest".
// - "btnEvolution" is the button that upgrades the card.
// - "magicCardView" is on the stage while its tab, the fourth one, is selected.
#pragma once

#include "game/base/Module.h"

namespace game::alchemy {

class AlchemyModule : public Module {
public:
    static constexpr const char* NAME = "alchemy";

    AlchemyModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::alchemy
