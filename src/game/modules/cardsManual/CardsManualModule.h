// The manual of all cards, one army or calling a page.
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
