// The groups of cards, and the claim of one.
#pragma once

#include "game/controls/EventPage.h"

namespace game::assemble {

class AssembleModel : public EventPageModel {
public:
    void initialize() override;

private:
    void onClaimed(const Reply& reply);

    Value groups;
};

}  // namespace game::assemble
