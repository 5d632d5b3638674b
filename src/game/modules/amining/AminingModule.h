// The money tree. The player pays gold to shake it, and gets silver.
#pragma once

#include "game/base/Module.h"

namespace game::amining {

class AminingModule : public Module {
public:
    static constexpr const char* NAME = "amining";

    AminingModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::amining
