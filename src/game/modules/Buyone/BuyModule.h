// The activity page on which the player exchanges points for an item. He earns the points by spending gold.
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
