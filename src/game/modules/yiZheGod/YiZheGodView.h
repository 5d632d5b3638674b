// The page with the period of the activity. A GodView shows all the rest.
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
