// The page with the groups of cards that bring gold. It also shows the rules and the end of the activity.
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
