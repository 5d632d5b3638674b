// The activity page that shows the privileges and the rewards of each VIP level.
#pragma once

#include "game/base/Module.h"

namespace game::vip {

class VipModule : public Module {
public:
    static constexpr const char* NAME = "VIP";

    VipModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::vip
