// The menu behind the city's button "更多", with features that players seldom need.
#pragma once

#include "game/base/Module.h"

namespace game::more {

class MoreModule : public Module {
public:
    static constexpr const char* NAME = "more";
    MoreModule() : Module(NAME) {}

    void initialize() override;
};

}  // namespace game::more
