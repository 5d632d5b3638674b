// A page of the activities: what each VIP level allows and brings.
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
