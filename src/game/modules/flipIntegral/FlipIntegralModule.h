// A page of the activities window. The player gets points for the cards that he turns over after a victory in
// a dungeon or in the tower, and exchanges them for articles.
#pragma once

#include "game/base/Module.h"

namespace game::flipIntegral {

class FlipIntegralModule : public Module {
public:
    static constexpr const char* NAME = "flipIntegral";

    FlipIntegralModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::flipIntegral
