// A page of the activities: who has topped up today draws heroes at a tenth of the price, once a day.
#pragma once

#include "game/base/Module.h"

namespace game::yiZheGod {

class YiZheGodModule : public Module {
public:
    static constexpr const char* NAME = "yiZheGod";

    YiZheGodModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::yiZheGod
