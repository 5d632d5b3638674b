// Loads the groups of cards, and claims the reward for a complete group.
#pragma once

#include "game/controls/ActivityPage.h"

namespace game::assemble {

class AssembleModel : public ActivityPageModel {
public:
    void initialize() override;

private:
    void onClaimed(const Reply& reply);

    Value groups;
};

}  // namespace game::assemble
