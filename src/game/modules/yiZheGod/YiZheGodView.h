// The page shows the period of the activity, and a GodView with everything else.
#pragma once

#include "game/controls/ActivityPage.h"
#include "game/modules/yiZheGod/GodView.h"

namespace game::yiZheGod {

class YiZheGodView : public ActivityPage {
public:
    const Ref<GodView> godView = make<GodView>();

protected:
    void initialize() override;
    void commitData() override;
};

}  // namespace game::yiZheGod
