// The deck editor. Its model and its view are in game/controls/decks, because other features also use them.
//
// The guide finds these parts by their names: "btnAutoChooseCard", "imgCardKitDetail", "kitCardList" and
// "pickCardList".
//
// The event "Open" shows the editor. With the value 2, the editor also opens its list of decks.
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
