// The window with the list of protected cards. It is opened from the upgrade page of the alchemy.
#pragma once

#include "game/base/Module.h"

namespace game::alchemy {

class CardProtectModule : public Module {
public:
    static constexpr const char* NAME = "cardProtect";

    CardProtectModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::alchemy
