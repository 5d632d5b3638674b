// A page of the activities: points earned by spending are exchanged for an item.
#pragma once

#include "game/base/Module.h"

namespace game::buyone {

class BuyModule : public Module {
public:
    static constexpr const char* NAME = "buyone";

    BuyModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::buyone
