// The three careers, one at a time. "PreChangeProfession" bubbles up with the one that the player wants.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/role/HeroFigure.h"
#include "game/controls/windows/Window.h"

namespace game::role {

/// The emblem of a career.
class RoleCarerrButton : public CustomButton {
public:
    RoleCarerrButton() { setToggle(true); }
    void setCareer(int career);
};

class RoleChangeProfession : public Window {
public:
    void randomProgression();

protected:
    void initialize() override;
    void draw() override;
    void onTriggeredClose() override { removeFromParent(); }

private:
    void addArrow(const char* picture, double x, int way);
    void showCareer();
    void onChange();

    int state = 53;
    Ref<Image> imgName;
    Ref<CustomLabel> lblDesc;
    Ref<HeroFigure> figure;
    Ref<RoleCarerrButton> emblem;
};

}  // namespace game::role
