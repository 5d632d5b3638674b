// Shows the rules, the time when the activity ends, and the groups of cards.
#pragma once

#include "game/controls/ActivityPage.h"
#include "kit/List.h"

namespace game::assemble {

class AssembleView : public ActivityPage {
protected:
    void initialize() override;
    void commitSelectedData() override;
    void commitData() override;

private:
    Ref<CustomLabel> endLabel;
    const Ref<ListCollection> groups = make<ListCollection>();
};

}  // namespace game::assemble
