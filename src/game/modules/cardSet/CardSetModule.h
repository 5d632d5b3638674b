// The deck editor. Its model and its window serve other features too, and stand in game/controls/decks.
//
// For the guide its parts have names: "btnAutoChooseCard", "imgCardKitDetail", "kitCardList" and "pickCardList".
//
// "Open" shows the editor; with 2 its list of decks is up at once.
#pragma once

#include "game/base/Module.h"

namespace game::cardSet {

class CardSetModule : public Module {
public:
    static constexpr const char* NAME = "CardSet";
    CardSetModule() : Module(NAME) {}

    void initialize() override;
};

}  // namespace game::cardSet
