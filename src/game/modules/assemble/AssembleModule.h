// A page of the activities window. A player who owns all cards of a group can claim gold for this group, once
// in each season.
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
