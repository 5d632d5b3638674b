// The card school. It teaches the player how to build decks, and rewards him for collecting the cards of a
// series.
#pragma once

#include "game/base/Module.h"

namespace game::cardSchool {

class CardSchoolModule : public Module {
public:
    static constexpr const char* NAME = "cardSchool";
    CardSchoolModule() : Module(NAME) {}

    void initialize() override;
};

}  // namespace game::cardSchool
