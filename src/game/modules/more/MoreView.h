// A menu of buttons. Which buttons it contains is decided only once, when it is shown for the first time.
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
