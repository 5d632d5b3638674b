// A page of the activities: whoever owns all the cards of a group gets gold for it, once.
#pragma once

#include "game/base/Module.h"

namespace game::assemble {

class AssembleModule : public Module {
public:
    static constexpr const char* NAME = "Assemble";

    AssembleModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::assemble
