// The activity page with rewards for players who top up on several days. Each day with a top-up brings a
// reward, up to the fifteenth such day.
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
