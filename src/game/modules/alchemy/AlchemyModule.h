// The alchemy: cards are dissolved into experience, upgraded with it, and locked. Its pages are in Pages.cpp.
//
// Hears "showTab" with a tab's index, and "resetPick" with a quality, to which the shown page narrows its list;
// while the guide teaches, "PickSingly" with true, and with false at the end: cards are picked one by one.
//
// For the guide its parts have names:
// - "decomposeView" raises "DecomposeEffectComplete" or "DecomposeRefused"; in it "decomposeWin"
//   ("addCardDecompose"), "decomposeCardsCanvas" ("clickCardExpDecompose") and "btnDecompose".
// - "evolutionView" raises "PlayEffectComplete" or "EvolutionRefused"; in it "evolutionWin" ("AddMainCard",
//   "CloseEvolutionSucc"), "evolutionMainCardCanvas" ("EvolutionCardRequest") and "btnEvolution".
// - "magicCardView", the fourth tab, comes to the stage when its tab is shown.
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
