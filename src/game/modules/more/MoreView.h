// The buttons behind "更多". What the player's server offers is settled when the window is first shown.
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

    Ref<CustomFlag> welfareDot;
};

}  // namespace game::more
