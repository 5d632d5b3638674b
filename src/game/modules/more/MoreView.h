// A menu of buttons. They are chosen when the menu is shown for the first time, and stay the same until the
// game ends.
#pragma once

#include "game/controls/CustomFlag.h"
#include "game/controls/windows/NavitionWindow.h"

namespace game::more {

class MoreView : public NavitionWindow {
public:
    MoreView() : NavitionWindow("title/more", {45, 24}) {}

protected:
    void initialize() override;

private:
    void addWelfare();

    Ref<CustomFlag> welfareBadge;
};

}  // namespace game::more
