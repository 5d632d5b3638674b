// The manual of the cards that players can find. Each page contains one army, or the spells of one career.
#pragma once

#include "game/base/Module.h"

namespace game::cardsManual {

class CardsManualModule : public Module {
public:
    static constexpr const char* NAME = "cardsmanual";
    CardsManualModule() : Module(NAME) {}

    void initialize() override;
};

}  // namespace game::cardsManual
