// The box that spending earns: opened for free, or as a luxury box after a top-up.
//
// Hears "watch" when there may be a box, or none any more: the city's button follows what the server answers.
#pragma once

#include "game/base/Module.h"

namespace game::boxConsume {

class BoxConsumeModule : public Module {
public:
    static constexpr const char* NAME = "boxConsume";

    BoxConsumeModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::boxConsume
