// The card school: decks to learn from, and series to collect for gifts.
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
