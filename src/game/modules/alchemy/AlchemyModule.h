// The alchemy: the player decomposes cards into experience, and upgrades other cards with this experience. He
// can also make demons of cards, and lock cards against being decomposed. Pages.cpp lists all pages of the
// window.
//
// Receives these events:
// - "showTab" with the index of a tab: shows this tab
// - "resetPick" with a quality: lists only the units of this quality, or all units for 0. Only the pages for
//   decomposing and for upgrading react to it.
// - "PickSingly": with true, each tap chooses a single copy of a card, as the guide needs it. With false, the
//   player's own setting counts again.
//
// The guide for new players finds these parts by their names, and waits for their events:
// - "decomposeView" raises "DecomposeEffectComplete" or "DecomposeRefused".
// - "decomposeWin" raises "addCardDecompose".
// - "decomposeCardsCanvas" raises "clickCardExpDecompose".
// - "btnDecompose" is the button that decomposes the cards.
// - "evolutionView" raises "EvolutionRefused" if an upgrade has failed.
// - "evolutionWin" raises "AddMainCard" and "CloseEvolutionSucc".
// - "evolutionMainCardCanvas" raises "EvolutionCardRequest".
// - "btnEvolution" is the button that upgrades the card.
// - "magicCardView" is the page of the fourth tab. The guide waits until the player opens this page.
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
