// A page of the activities: rewards for topping up on fifteen days.
#pragma once

#include "game/base/Module.h"

namespace game::reStoredValue {

class ReStoreValueModule : public Module {
public:
    static constexpr const char* NAME = "reStoreValue";

    ReStoreValueModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::reStoredValue
